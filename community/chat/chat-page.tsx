import type { ComponentType, ReactElement, ReactNode } from "react";
import type { Address } from "~/core/locale/addresses";
import { LocaleLink } from "~/core/locale/locale-link";
import { Button } from "~/ui/button";
import { EmptyState } from "~/ui/empty-state";
import { ErrorPanel } from "~/ui/error-panel";
import { PageSpinner } from "~/ui/page-spinner";
import { QueryView } from "~/ui/query-view";

interface ChatPageProps<Partner> {
  /** The read of whom or what the chat is with. */
  query: { data: Partner | null | undefined; error: unknown; refetch: () => unknown };
  /** What is shown until that is read. A text names a spinner. */
  waiting: ReactElement | string;
  missing: { icon: ComponentType<{ className?: string }>; title: string; text: string };
  failed: { title: string; description: string };
  back: { href: Address; label: string };
  children: (partner: NonNullable<Partner>) => ReactNode;
}

/**
 * The page of a chat, which it fills exactly, scrolling inside. It is shown once it is known whom or what the chat is
 * with.
 */
export function ChatPage<Partner>({ query, waiting, missing, failed, back, children }: ChatPageProps<Partner>) {
  const wayBack = (
    <Button asChild variant="outline">
      <LocaleLink to={back.href}>{back.label}</LocaleLink>
    </Button>
  );
  return (
    <QueryView
      query={query}
      loading={typeof waiting === "string" ? <PageSpinner label={waiting} /> : waiting}
      empty={<EmptyState {...missing} action={wayBack} className="m-4" />}
      failed={
        <div className="m-4 space-y-4 text-center">
          <ErrorPanel {...failed} onRetry={query.refetch} />
          {wayBack}
        </div>
      }
    >
      {(partner) => (
        <div className="absolute inset-0 mx-auto flex max-w-200 flex-col xl:border-x">{children(partner)}</div>
      )}
    </QueryView>
  );
}
