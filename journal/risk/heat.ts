/** How much is at risk in an asset, in a word. `totalRisk` is the sum of its positions' stop distances in percent. */
export const heatLevel = (totalRisk: number) => (totalRisk < 4 ? "Low" : totalRisk < 6 ? "Medium" : "High");

/** The same in five steps, from 0 to 4. */
export const heatStep = (totalRisk: number): number => Math.min(Math.floor(totalRisk / 2), 4);

/** The side of an asset's tile in pixels: 120 for the asset with the most positions, and never less than 60. */
export const tileSize = (positionCount: number, largest: number): number => 60 + (60 * positionCount) / largest;
