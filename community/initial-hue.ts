/** The hue on which the first letter of a name stands in for a missing picture. */
export const initialHue = (name: string): number => (10 * (name.charCodeAt(0) || 0)) % 360;
