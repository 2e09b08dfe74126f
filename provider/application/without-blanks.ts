/** The application form keeps a line for every question, "Risk/trade: %" for one that was passed over. */
export const withoutBlanks = (answers: string | null) => answers?.replace(/^[^:\n]+: ?%?(\n|$)/gm, "").trimEnd();
