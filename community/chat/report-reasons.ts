/** Why somebody reports a message, in the order of the dialog. */
export const reportReasons = {
  scam: "Scam / fraud",
  spam: "Spam",
  harassment: "Harassment",
  misleading: "Misleading",
  other: "Other",
};

export type MessageReportReason = keyof typeof reportReasons;
