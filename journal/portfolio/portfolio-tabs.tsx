/*
 * Divides a loaded portfolio into three tabs. The overview is shown first and so comes with this
 * code, while the other two are loaded when they are chosen. The portfolio is handed down to every
 * tab, so changing tabs doesn't need another read of it here.
 */
import { useState } from "react";
import { late, useLate } from "~/core/late";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { Tabs, TabsContent, TabsList, TabsTrigger } from "~/ui/tabs";
import type { PortfolioData } from "./build-portfolio";
import { OverviewTab } from "./overview-tab";

const positionsTab = late(() => import("./positions-tab").then((file) => file.PositionsTab));
const providersTab = late(() => import("./providers-tab").then((file) => file.ProvidersTab));

type PortfolioTabsProps = { portfolio: PortfolioData; userId: string };

export function PortfolioTabs({ portfolio, userId }: PortfolioTabsProps) {
  // These names link three places: the trigger, the content and the condition for loading. A name
  // changed in only one of them would leave its tab without content. The choice lives in this
  // component alone, so the overview is back once it is mounted anew.
  const [tab, setTab] = useState("overview");
  const positions = useLate(positionsTab, tab === "positions");
  const providers = useLate(providersTab, tab === "providers");
  const loading = <Skeleton className="h-96 rounded-lg" />;
  return (
    <Tabs value={tab} onValueChange={setTab} className="flex flex-col items-start gap-4 *:max-w-full">
      <TabsList aria-label="Portfolio">
        <TabsTrigger value="overview">Overview</TabsTrigger>
        <TabsTrigger value="positions">Positions</TabsTrigger>
        <TabsTrigger value="providers">Providers</TabsTrigger>
      </TabsList>
      <TabsContent value="overview" className="mt-0 w-full">
        <OverviewTab portfolio={portfolio} />
      </TabsContent>
      <TabsContent value="positions" className="mt-0 w-full">
        <QueryView query={positions} loading={loading}>
          {(PositionsTab) => <PositionsTab providers={portfolio.providers} userId={userId} />}
        </QueryView>
      </TabsContent>
      <TabsContent value="providers" className="mt-0 w-full">
        <QueryView query={providers} loading={loading}>
          {(ProvidersTab) => <ProvidersTab providers={portfolio.providers} />}
        </QueryView>
      </TabsContent>
    </Tabs>
  );
}
