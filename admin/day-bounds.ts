/** The reader's own day, from its first moment to its last. */
export const startOf = (day: Date): Date => new Date(day.getFullYear(), day.getMonth(), day.getDate());
export const endOf = (day: Date): Date => new Date(startOf(day).setDate(day.getDate() + 1) - 1);
