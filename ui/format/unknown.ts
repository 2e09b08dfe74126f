/** Stands for a figure that nobody knows. */
export const unknown = "—";
