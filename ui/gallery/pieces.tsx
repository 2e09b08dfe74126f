/*
 * Shows the kit's display pieces, such as headers, figures, alerts, settings and portraits, filled
 * with fixed samples. Two constants feed several places: the sample signals fill both the table
 * and the list card, and the idle query is spread into variants that put the query views into
 * their waiting, failed and empty states. Nothing is fetched and no state is held here, so the
 * page looks the same at each load. A change to a sample therefore shows in more than one section.
 */
import { Inbox, Info, Radio, TriangleAlert } from "lucide-react";
import { Alert, AlertDescription, AlertTitle } from "../alert";
import { Badge } from "../badge";
import { BrandLoader, BrandLoaderSmall, BrandMarkPulse } from "../brand-loader";
import { Button } from "../button";
import { Card } from "../card";
import { Checkbox } from "../checkbox";
import { EmptyState } from "../empty-state";
import { FigureRow, FigureTile } from "../figure-tile";
import { FoldingPanel } from "../folding-panel";
import { initialColor } from "../initials";
import { ListCard } from "../list-card";
import { PageHeader } from "../page-header";
import { Portrait } from "../portrait";
import { QueryView } from "../query-view";
import { ScrollArea } from "../scroll-area";
import { Separator } from "../separator";
import { SettingRow, SettingsSection } from "../settings-section";
import { SignalCardSkeleton } from "../signal-card-skeleton";
import { StepHeading } from "../step-heading";
import { Switch } from "../switch";
import { Table, TableBody, TableCell, TableHead, TableHeader, TableRow } from "../table";
import { VerifiedBadge, VerifiedMark } from "../verified-mark";
import { Section } from "./section";

/**
 * The const assertion keeps side as "buy" or "sell", which lets the table pass it as a badge
 * variant without a cast. Prices are finished text, since each asset has its own number of
 * decimals. In the first row, 1.09100 less 1.08450 is 0.00650, about 0.60 % of the entry. The
 * asset serves as row key and as id in the list card, so it must stay unique. A result needs its
 * sign, because the table picks the colour by a leading plus.
 */
const signals = [
  { asset: "EUR/USD", side: "buy", entry: "1.08450", stop: "1.08120", target: "1.09100", result: "+0.60 %" },
  { asset: "XAU/USD", side: "sell", entry: "2,341.20", stop: "2,356.00", target: "2,310.50", result: "-0.63 %" },
  { asset: "BTC/USD", side: "buy", entry: "64,120.0", stop: "62,900.0", target: "67,500.0", result: "+2.11 %" },
] as const;

/**
 * As it stands, with neither data nor error, this is a query still waiting. Spreading it with an
 * error gives the failed case, and with data [] the empty one. Each spread makes a new object, so
 * the cases don't affect each other. The refetch does nothing, so trying again changes nothing.
 */
const query = { data: undefined, error: null, refetch: () => {} };
/**
 * Literal types again, so no cast is needed. Only "warning" gets the triangle and the other four
 * get the info icon. One more alert, without a variant or an icon, is written out after the map.
 */
const alerts = ["default", "info", "success", "warning", "destructive"] as const;

/**
 * The figure tiles get numbers, finished text, null and undefined, so both kinds of missing value
 * can be seen next to real ones. The list card needs an id for each row, which the samples lack,
 * so the map adds the asset as id. In the scroll area the index runs from 0 to 11 and the text
 * from "Alert 1 of 12" to "Alert 12 of 12"; the number makes each line distinct, which is why the
 * line itself can be the key. Twelve lines are more than the fixed height holds, so there is
 * something to scroll.
 */
export const Pieces = () => (
  <>
    <PageHeader
      title="Signals Explorer"
      description="Browse and filter all trading signals"
      icon={Radio}
      backHref="/dashboard"
      actions={<Button size="sm">New signal</Button>}
    />
    <Section title="Figures">
      <FigureRow>
        <FigureTile label="Open signals" value={12480} note="3 wait for their entry" />
        <FigureTile label="Win rate" value="62.4%" className="text-buy" note="52 closed" />
        <FigureTile label="Available Balance" value="$1,204.50" note="Ready to withdraw" isHighlighted />
        <FigureTile label="Average return" value={null} note="Nothing closed yet" />
      </FigureRow>
      <FigureRow className="max-w-80 grid-cols-4">
        <FigureTile label="Active" value={9} />
        <FigureTile label="Won" value={31} className="text-buy" />
        <FigureTile label="Lost" value={14} className="text-sell" />
        <FigureTile label="Today" value={undefined} />
      </FigureRow>
    </Section>
    <Section title="Table">
      <Card className="overflow-hidden">
        <Signals />
      </Card>
    </Section>
    <Section title="Waiting, failed, empty">
      <div className="grid gap-3 md:grid-cols-3">
        <QueryView query={query} loading={<SignalCardSkeleton />}>
          {() => null}
        </QueryView>
        <QueryView
          query={{ ...query, error: new Error("The service didn't answer within 10 seconds.") }}
          loading={null}
          failed={{ title: "Couldn't load signals" }}
        >
          {() => null}
        </QueryView>
        <QueryView
          query={{ ...query, data: [] }}
          loading={null}
          empty={
            <EmptyState
              icon={Inbox}
              title="No signals yet"
              text="Follow a provider, and their trade ideas arrive here."
              action={<Button size="sm">Find providers</Button>}
            />
          }
        >
          {() => null}
        </QueryView>
      </div>
    </Section>
    <Section title="Lists and panels">
      <div className="grid items-start gap-3 md:grid-cols-2">
        <ListCard
          title="Past signals"
          isCounted
          height="max-h-28"
          query={{ ...query, data: signals.map((signal) => ({ ...signal, id: signal.asset })) }}
          empty={{ title: "No signals yet" }}
        >
          {({ asset, result }) => (
            <p className="flex justify-between px-3 py-2.5 text-xs">
              {asset} <span className="figure">{result}</span>
            </p>
          )}
        </ListCard>
        <FoldingPanel head={<span className="text-xs font-semibold">All figures</span>} isOpenAtFirst>
          <FigureRow className="grid-cols-2">
            <FigureTile label="Trades" value={67} />
            <FigureTile label="Average R" value="0.94R" />
          </FigureRow>
        </FoldingPanel>
      </div>
    </Section>
    <Section title="Alerts">
      <div className="grid gap-3 md:grid-cols-2 lg:grid-cols-3">
        {alerts.map((variant) => (
          <Alert key={variant} variant={variant}>
            {variant === "warning" ? <TriangleAlert className="size-4" /> : <Info className="size-4" />}
            <AlertTitle>Markets close at 22:00</AlertTitle>
            <AlertDescription>Pending entries stay until Monday.</AlertDescription>
          </Alert>
        ))}
        <Alert>
          <AlertTitle>Without an icon</AlertTitle>
          <AlertDescription>
            <p>The text starts at the edge.</p>
          </AlertDescription>
        </Alert>
      </div>
    </Section>
    <Section title="Settings and steps">
      <div className="grid items-center gap-3 md:grid-cols-2">
        <Card>
          <SettingsSection title="Delivery" text="Choose how you hear of a signal">
            <ul className="mt-2 divide-y">
              <SettingRow icon={Radio} title="New signals" text="As soon as a provider publishes one">
                <Switch aria-label="New signals" defaultChecked />
              </SettingRow>
              <SettingRow icon={Inbox} title="Daily report" text="Every evening" isLocked>
                <Switch aria-label="Daily report" disabled />
              </SettingRow>
            </ul>
          </SettingsSection>
        </Card>
        <StepHeading ref={null} title="What markets do you trade?">
          Signals of these come first.
        </StepHeading>
      </div>
    </Section>
    <Section title="People, marks and lists">
      <div className="flex flex-wrap items-center gap-6">
        <div className="flex items-center gap-3">
          <Portrait name="Mara Lind" picture={null} />
          <Portrait name="Moon Club" picture={null} color={initialColor("Moon Club")} />
          <Separator orientation="vertical" className="h-9" />
          <Portrait name="Vornacle" picture="/vornacle-mark.png" className="size-6" />
          <Portrait name="Northline FX" picture={null} className="size-6" />
          <span className="flex items-center gap-1 text-sm font-medium">
            Northline FX <VerifiedMark />
          </span>
          <VerifiedBadge />
        </div>
        <BrandLoaderSmall />
        <BrandLoader text="Loading permissions..." />
        <BrandLoader size="lg" text="Loading provider profile..." />
        <Button disabled>
          <BrandMarkPulse /> Publishing...
        </Button>
        <ScrollArea className="h-28 w-48 rounded-lg border bg-card">
          <ul className="p-3 text-xs">
            {Array.from({ length: 12 }, (_, line) => `Alert ${line + 1} of 12 reached its target this morning`).map(
              (line) => (
                <li key={line} className="truncate py-1">
                  {line}
                </li>
              ),
            )}
          </ul>
        </ScrollArea>
      </div>
    </Section>
  </>
);

/**
 * The second row, at index 1, is shown as selected. Its data-state and its tick come from the same
 * test and must change together, or highlight and checkbox would disagree. The row checkboxes get
 * a fixed value and no handler, and the one in the head isn't linked to them. The head has the
 * checkbox and six captions, matching the seven cells of a row in the same order. A result of
 * "+2.11 %" gets the buy colour, and whatever lacks the plus gets the sell colour, a plain "0.00
 * %" included.
 */
const Signals = () => (
  <Table aria-label="Signals">
    <TableHeader>
      <TableRow>
        <TableHead>
          <Checkbox aria-label="Choose all" />
        </TableHead>
        {["Asset", "Side", "Entry", "Stop", "Target", "Result"].map((head) => (
          <TableHead key={head}>{head}</TableHead>
        ))}
      </TableRow>
    </TableHeader>
    <TableBody>
      {signals.map((row, index) => (
        <TableRow key={row.asset} data-state={index === 1 ? "selected" : undefined}>
          <TableCell>
            <Checkbox aria-label={`Choose ${row.asset}`} checked={index === 1} />
          </TableCell>
          <TableCell className="font-semibold whitespace-nowrap">{row.asset}</TableCell>
          <TableCell>
            <Badge variant={row.side}>{row.side.toUpperCase()}</Badge>
          </TableCell>
          <TableCell className="figure">{row.entry}</TableCell>
          <TableCell className="figure">{row.stop}</TableCell>
          <TableCell className="figure">{row.target}</TableCell>
          <TableCell className={row.result.startsWith("+") ? "figure text-buy" : "figure text-sell"}>
            {row.result}
          </TableCell>
        </TableRow>
      ))}
    </TableBody>
  </Table>
);
