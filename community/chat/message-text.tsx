import { LocaleLink } from "~/core/locale/locale-link";

/** The text of a message, or a link to the signal that it announces. */
export const MessageText = ({ text, signalId }: { text: string; signalId?: string | null }) =>
  signalId ? (
    <LocaleLink to={`/signals/${signalId}`} className="reach brand-link">
      {text}
    </LocaleLink>
  ) : (
    <span className="whitespace-pre-wrap">{text}</span>
  );
