import { LocaleLink } from "~/core/locale/locale-link";

/** What was written, or the way to the signal that it tells of. */
export const MessageText = ({ text, signalId }: { text: string; signalId?: string | null }) =>
  signalId ? (
    <LocaleLink to={`/signals/${signalId}`} className="reach brand-link">
      {text}
    </LocaleLink>
  ) : (
    <span className="whitespace-pre-wrap">{text}</span>
  );
