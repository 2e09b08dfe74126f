/*
 * Lays out lists of streams: a titled section around whatever it is given, and a card with one row
 * per stream. The rows decide only the layout. The caller passes one function that writes the line
 * below a title, and another, as children, that renders what stands at the right end of the row.
 */
import type { ReactNode } from "react";
import { Card } from "~/ui/card";
import { useListFocus } from "~/ui/use-list-focus";
import type { LiveStream } from "../live-stream";

interface StreamListProps {
  title: string;
  children: ReactNode;
}

/** One of the studio's lists under its heading. */
export const StreamList = ({ title, children }: StreamListProps) => (
  <section aria-label={title}>
    <h2 className="mb-2 text-sm font-semibold">{title}</h2>
    {children}
  </section>
);

interface StreamRowsProps {
  streams: LiveStream[];
  /** The line below a title. */
  when: (stream: LiveStream) => string;
  children: (stream: LiveStream) => ReactNode;
}

export function StreamRows({ streams, when, children }: StreamRowsProps) {
  // The hook gets the number of rows, and tabIndex -1 lets the list itself take the focus from
  // code.
  const list = useListFocus<HTMLUListElement>(streams.length);
  return (
    <Card>
      <ul ref={list} tabIndex={-1} className="divide-y outline-hidden">
        {streams.map((stream) => (
          <li key={stream.id} className="flex items-center gap-2 px-3 py-2.5">
            <div className="mr-auto min-w-0">
              <p className="line-clamp-2 text-sm wrap-anywhere font-medium">{stream.title}</p>
              <p className="mt-0.5 text-xs text-muted-foreground">{when(stream)}</p>
            </div>
            <div className="flex shrink-0 items-center gap-2">{children(stream)}</div>
          </li>
        ))}
      </ul>
    </Card>
  );
}
