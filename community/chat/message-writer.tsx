import type { ReactNode } from "react";

interface MessageWriterProps {
  name: string;
  isMine: boolean;
  /**
   * Whether the names of others are shown. Where they aren't, side and colour tell who wrote, and only screen readers
   * say the name.
   */
  isSeen: boolean;
  /** Shown before a visible name. */
  children?: ReactNode;
}

/** Who wrote a message, said before its text. */
export const MessageWriter = ({ name, isMine, isSeen, children }: MessageWriterProps) =>
  isSeen && !isMine ? (
    <p className="mb-0.5 flex gap-1.5 text-xs font-semibold text-foreground">
      {children}
      {name}
    </p>
  ) : (
    <span className="sr-only">{isMine ? "You" : name}: </span>
  );
