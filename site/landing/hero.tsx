/*
 * Opens the landing page with its headline, a short promise and two ways on, beside the example
 * signal. On large screens text and card share a row, and below that the card moves under the
 * text. The card brings its own data, so nothing has to be passed in.
 */
import { ArrowRight } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";
import { Button } from "~/ui/button";
import { ExampleSignal } from "./example-signal";

/**
 * `asChild` gives the link itself the look of a button, where a link inside a button would be
 * invalid HTML. The card's column may shrink to 0 and grow to 30rem, so a wide card can't push the
 * text aside.
 */
export function Hero() {
  return (
    <section className="border-b">
      <div className="mx-auto grid max-w-7xl items-center gap-10 px-4 pt-14 pb-12 md:pt-20 lg:grid-cols-[1fr_minmax(0,30rem)] lg:gap-16 lg:px-6 lg:pt-24 lg:pb-20">
        <div>
          <h1 className="max-w-xl text-4xl leading-[1.08] font-bold tracking-tight text-balance sm:text-5xl lg:text-6xl">
            Trading signals you can check.
          </h1>
          <p className="mt-5 max-w-lg text-base leading-relaxed text-pretty text-muted-foreground sm:text-lg">
            Every signal comes with its entry, stop and targets, and is followed against live prices until it ends. Pick
            the providers whose record convinces you, and get their next idea the moment it is published.
          </p>
          <div className="mt-8 flex flex-wrap gap-3">
            <Button asChild size="xl" className="h-12 px-6 text-sm font-semibold">
              <LocaleLink to="/auth?mode=register">Create free account</LocaleLink>
            </Button>
            <Button asChild size="xl" variant="outline" className="h-12 px-6 text-sm">
              <LocaleLink to="/marketplace">
                Browse the marketplace
                <ArrowRight aria-hidden />
              </LocaleLink>
            </Button>
          </div>
          <p className="mt-5 text-xs text-muted-foreground">
            Following providers is free. Your money stays with your own broker.
          </p>
        </div>
        <ExampleSignal />
      </div>
    </section>
  );
}
