/** Removes the lines of unanswered questions, such as "Risk/trade: %", which the application form stores, too. */
export const withoutBlanks = (answers: string | null) => answers?.replace(/^[^:\n]+: ?%?(\n|$)/gm, "").trimEnd();
