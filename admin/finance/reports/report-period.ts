export const reportPeriods = {
  today: "Today",
  this_week: "This Week",
  this_month: "This Month",
  this_quarter: "This Quarter",
  this_year: "This Year",
  custom: "Custom Range",
};

export type ReportPeriod = keyof typeof reportPeriods;

/** The first and the last day of a range. An end that nobody has chosen is open. */
export interface Days {
  from?: Date;
  to?: Date;
}

/** A period up to today in the reader's calendar. A week begins on Sunday, as in the calendars to choose from. */
export function periodUpTo(today: Date, period: Exclude<ReportPeriod, "custom">): Days {
  const [year, month, day] = [today.getFullYear(), today.getMonth(), today.getDate()];
  const from = {
    today: new Date(year, month, day),
    this_week: new Date(year, month, day - today.getDay()),
    this_month: new Date(year, month),
    this_quarter: new Date(year, month - (month % 3)),
    this_year: new Date(year, 0),
  }[period];
  return { from, to: today };
}
