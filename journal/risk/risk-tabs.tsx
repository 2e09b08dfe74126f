/*
 * Lays out the tabs of the risk page and holds the input that is typed in them. Four panels get
 * their figures from AnalyticsView through a render function, and the two calculators get a piece
 * of state with its setter. The settings form gets the stored row from the parent's query together
 * with the edits kept here. A change in a panel thus goes up to RiskTabs and comes back down as
 * props.
 */
import { Calculator, Gauge, Layers, Link2, type LucideIcon, Scale, Settings, TrendingDown } from "lucide-react";
import { useState } from "react";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { Tabs, TabsContent, TabsList, TabsTrigger } from "~/ui/tabs";
import { AnalyticsView } from "./analytics-view";
import { PortfolioHeatMap } from "./portfolio-heat-map";
import type { PositionSizeInput } from "./position-size";
import { PositionSizeCalculator } from "./position-size-calculator";
import { RiskCorrelationTab } from "./risk-correlation-tab";
import { RiskDrawdownTab } from "./risk-drawdown-tab";
import { RiskExposureTab } from "./risk-exposure-tab";
import type { RiskRewardInput } from "./risk-reward";
import { RiskRewardCalculator } from "./risk-reward-calculator";
import { RiskScoreTab } from "./risk-score-tab";
import type { FollowerRiskSettings, RiskSettingsEdits } from "./risk-settings";
import { RiskSettingsForm } from "./risk-settings-form";

/**
 * Sets the order of the triggers. Each value has to match the value of a TabsContent below, and
 * "overview" is also the default, so renaming one means changing it in both places.
 */
const tabs: [value: string, label: string, icon: LucideIcon][] = [
  ["overview", "Score", Gauge],
  ["exposure", "Exposure", Layers],
  ["drawdown", "Drawdown", TrendingDown],
  ["correlation", "Correlation", Link2],
  ["calculator", "Position Size", Calculator],
  ["rr", "R:R Calculator", Scale],
  ["settings", "Settings", Settings],
];

/**
 * The allocation doubles as the id, so the ids are distinct only as long as these three numbers
 * differ. They add up to 100, which makes the weighted ratio cover the whole position: ratios of
 * 1, 2 and 3 give 0.5 + 0.6 + 0.6 = 1.70.
 */
const emptyTrade: RiskRewardInput = {
  direction: "long",
  entry: "",
  stop: "",
  targets: ["50", "30", "20"].map((allocation) => ({ id: allocation, price: "", allocation })),
};

/**
 * Balance and risk start with usable values, while entry and stop are left for the user to fill
 * in. Numbers are texts here, as in the trade above.
 */
const emptyPosition: PositionSizeInput = {
  assetType: "forex",
  balance: "10000",
  riskPercent: "2",
  entry: "",
  stop: "",
};

interface RiskTabsProps {
  userId: string;
  /**
   * In data, undefined means not loaded and null means loaded without a stored row. The two must
   * stay apart, because a new user has to get the form too. The settings panel therefore wraps
   * loaded data as { stored }, so that a null row reaches QueryView inside an object.
   */
  settings: { data: FollowerRiskSettings | null | undefined; error: unknown; refetch: () => unknown };
}

/** Keeps what is typed in the tabs, so that it is still there after a look at another one. */
export function RiskTabs({ userId, settings }: RiskTabsProps) {
  // The starting objects are constants of the module and are used again at each mount. Changes
  // have to come as new objects through the setters; writing into these would alter what the next
  // visit starts with.
  const [position, setPosition] = useState(emptyPosition);
  const [trade, setTrade] = useState(emptyTrade);
  // Holds just the changed fields, so an empty object means that the form shows the stored row as
  // it is.
  const [edits, setEdits] = useState<RiskSettingsEdits>({});
  // The analytics panels each pick from the result just the parts they draw, so renaming one of
  // those parts also means changing the panels here. The heat map and the score share one
  // AnalyticsView.
  return (
    <Tabs defaultValue="overview">
      <TabsList aria-label="Risk management sections">
        {tabs.map(([value, label, Icon]) => (
          <TabsTrigger key={value} value={value}>
            <Icon className="size-3.5" aria-hidden />
            {label}
          </TabsTrigger>
        ))}
      </TabsList>
      <TabsContent value="overview" className="mt-4">
        <AnalyticsView>
          {({ riskScore, exposureByAsset, totalOpenPositions }) => (
            <>
              <RiskScoreTab score={riskScore} positions={totalOpenPositions} />
              <PortfolioHeatMap exposures={exposureByAsset} positions={totalOpenPositions} />
            </>
          )}
        </AnalyticsView>
      </TabsContent>
      <TabsContent value="exposure" className="mt-4">
        <AnalyticsView>{(analytics) => <RiskExposureTab analytics={analytics} />}</AnalyticsView>
      </TabsContent>
      <TabsContent value="drawdown" className="mt-4">
        <AnalyticsView>{({ drawdownData }) => <RiskDrawdownTab drawdown={drawdownData} />}</AnalyticsView>
      </TabsContent>
      <TabsContent value="correlation" className="mt-4">
        <AnalyticsView>
          {({ correlationPairs, exposureByAsset }) => (
            <RiskCorrelationTab pairs={correlationPairs} assets={exposureByAsset.length} />
          )}
        </AnalyticsView>
      </TabsContent>
      <TabsContent value="calculator" className="mt-4">
        <PositionSizeCalculator input={position} onChange={setPosition} />
      </TabsContent>
      <TabsContent value="rr" className="mt-4">
        <RiskRewardCalculator input={trade} onChange={setTrade} />
      </TabsContent>
      <TabsContent value="settings" className="mt-4">
        <QueryView
          query={{ ...settings, data: settings.data === undefined ? undefined : { stored: settings.data } }}
          loading={<Skeleton className="h-96 rounded-lg" />}
          failed={{ title: "Couldn't load your risk settings" }}
        >
          {({ stored }) => <RiskSettingsForm userId={userId} stored={stored} edits={edits} onEdit={setEdits} />}
        </QueryView>
      </TabsContent>
    </Tabs>
  );
}
