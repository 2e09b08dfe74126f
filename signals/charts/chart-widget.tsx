import { ChartCandlestick } from "lucide-react";
import { type ReactNode, useEffect, useRef, useState } from "react";
import { EmptyState } from "~/ui/empty-state";
import { ErrorPanel } from "~/ui/error-panel";
import { Spinner } from "~/ui/spinner";
import { widgetConfiguration } from "./widget-configuration";

interface ChartWidgetProps {
  /** Address of the vendor's embedding script; empty when this site was built without one. */
  script: string;
  vendorOrigin: string;
}

/**
 * A chart from an outside vendor. The vendor's script draws into the element beside itself, and reads its settings from
 * its own text.
 */
export function ChartWidget({ script, vendorOrigin }: ChartWidgetProps) {
  const container = useRef<HTMLDivElement>(null);
  const [attempt, setAttempt] = useState(1);
  const [state, setState] = useState<"loading" | "loaded" | "failed">("loading");

  // biome-ignore lint/correctness/useExhaustiveDependencies: every attempt needs a new script element
  useEffect(() => {
    const box = container.current;
    if (!box || !script) return;
    setState("loading");
    const place = document.createElement("div");
    place.className = "tradingview-widget-container__widget size-full";
    const loader = document.createElement("script");
    loader.async = true;
    loader.src = script;
    loader.text = JSON.stringify(widgetConfiguration(vendorOrigin));
    loader.onload = () => setState("loaded");
    loader.onerror = () => setState("failed");
    box.replaceChildren(place, loader);
    return () => box.replaceChildren();
  }, [script, vendorOrigin, attempt]);

  return (
    <section
      aria-label="Interactive price chart"
      className="relative min-h-80 flex-1 overflow-hidden rounded-lg border bg-card"
    >
      {/* React leaves this element alone: its content belongs to the vendor's script. */}
      <div ref={container} className="tradingview-widget-container size-full" />
      {!script ? (
        <Cover>
          <EmptyState
            icon={ChartCandlestick}
            title="Charts are not available"
            text="This site was built without a chart service."
            className="border-0"
          />
        </Cover>
      ) : state === "failed" ? (
        <Cover>
          <ErrorPanel
            title="Failed to load the chart"
            description="The chart service can't be reached. Check your connection and try again."
            onRetry={() => setAttempt(attempt + 1)}
          />
        </Cover>
      ) : (
        state === "loading" && (
          <Cover>
            <p role="status" className="flex items-center gap-2 text-xs text-muted-foreground">
              <Spinner className="size-4" />
              Loading chart...
            </p>
          </Cover>
        )
      )}
    </section>
  );
}

const Cover = ({ children }: { children: ReactNode }) => (
  <div className="absolute inset-0 flex items-center justify-center p-4">{children}</div>
);
