import { ChevronLeft, ChevronRight } from "lucide-react";
import type { ReactNode } from "react";
import { Button } from "./button";
import { pagesAround } from "./page-of";

interface PagerProps {
  /** As `pageOf` gives them. */
  page: number;
  pages: number;
  /** "Page 1 of 3", "Showing 1 to 10 of 25 results" … */
  caption: string;
  /** Buttons for the five pages around, and with "last" one for the last page, too. */
  numbers?: "five" | "last";
  onPage: (page: number) => void;
  /** What else belongs beside the caption, such as the page's size. */
  children?: ReactNode;
}

/** The foot of a list that is read or shown page by page. */
export const Pager = ({ page, pages, caption, numbers, onPage, children }: PagerProps) => {
  const around = numbers ? pagesAround(page, pages) : [];
  const isLastNear = numbers !== "last" || around.includes(pages);
  return (
    <nav
      aria-label="Pages"
      className="flex flex-wrap items-center justify-between gap-x-4 gap-y-3 text-xs text-muted-foreground"
    >
      <div className="flex flex-wrap items-center gap-x-4 gap-y-2">
        <p role="status" className="tabular-nums">
          {caption}
        </p>
        {children}
      </div>
      <div className="flex flex-wrap items-center gap-1.5 pointer-coarse:gap-2">
        <Step name="Previous" isShort={!!numbers} isOff={page <= 1} onPress={() => onPage(page - 1)} />
        {around.map((number) => (
          <PageButton key={number} number={number} isCurrent={number === page} onPage={onPage} />
        ))}
        {!isLastNear && (
          <>
            <span aria-hidden>...</span>
            <PageButton number={pages} onPage={onPage} />
          </>
        )}
        <Step name="Next" isShort={!!numbers} isOff={page >= pages} onPress={() => onPage(page + 1)} />
      </div>
    </nav>
  );
};

interface StepProps {
  name: "Previous" | "Next";
  /** Shows only an arrow, where page numbers stand beside it. */
  isShort: boolean;
  isOff: boolean;
  onPress: () => void;
}

const Step = ({ name, isShort, isOff, onPress }: StepProps) => {
  const Arrow = name === "Next" ? ChevronRight : ChevronLeft;
  return (
    <Button
      variant="outline"
      size={isShort ? "icon" : "default"}
      aria-label={isShort ? `${name} page` : undefined}
      // The button is only marked as disabled. Really disabled, it would lose the focus when a press has led to the
      // last page.
      aria-disabled={isOff}
      className="aria-disabled:pointer-events-none aria-disabled:opacity-50"
      onClick={() => !isOff && onPress()}
    >
      {isShort ? <Arrow aria-hidden /> : name}
    </Button>
  );
};

interface PageButtonProps {
  number: number;
  isCurrent?: boolean;
  onPage: (page: number) => void;
}

const PageButton = ({ number, isCurrent = false, onPage }: PageButtonProps) => (
  <Button
    variant={isCurrent ? "secondary" : "outline"}
    className="min-w-8 px-1.5 tabular-nums"
    aria-label={`Go to page ${number}`}
    aria-current={isCurrent ? "page" : undefined}
    onClick={() => onPage(number)}
  >
    {number}
  </Button>
);
