/** The stop distances of an asset together, in percent, as a word. */
export const heatLevel = (totalRisk: number) => (totalRisk < 4 ? "Low" : totalRisk < 6 ? "Medium" : "High");

/** The same in five steps, from 0 to 4. */
export const heatStep = (totalRisk: number): number => Math.min(Math.floor(totalRisk / 2), 4);

/** The side of an asset's tile in pixels: 60 for hardly a position, 120 for the most held one. */
export const tileSize = (positionCount: number, largest: number): number => 60 + (60 * positionCount) / largest;
