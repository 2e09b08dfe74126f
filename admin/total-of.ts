/** The sum of the rows' amounts. A row without one adds nothing. */
export const totalOf = <Row>(rows: readonly Row[], amount: (row: Row) => number | null): number =>
  rows.reduce((sum, row) => sum + (amount(row) ?? 0), 0);
