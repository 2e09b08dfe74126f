/*
 * Puts the overview, plans, provider subscriptions and payment of the signed-in user under one set
 * of tabs. The open tab, the payment flow and the membership are held above the tabs, so that they
 * all work with the same plan and the same selection. The address can set the starting point:
 * `tab` names the tab to open and `plan` goes to the payment flow. From there, buttons inside the
 * tabs lead from the overview to the plans, on to payment, and back.
 */
import { Clock, CreditCard, Crown } from "lucide-react";
import { type ReactNode, useState } from "react";
import { useSearchParams } from "react-router";
import { PaymentTab } from "~/account/payment/payment-tab";
import { usePaymentFlow } from "~/account/payment/use-payment-flow";
import { useAuth } from "~/core/session/use-auth";
import { Badge } from "~/ui/badge";
import { Page } from "~/ui/page";
import { Tabs, TabsContent, TabsList, TabsTrigger } from "~/ui/tabs";
import { useLostFocus } from "~/ui/use-lost-focus";
import { useMembership } from "./membership";
import { OverviewTab } from "./overview-tab";
import { PlatformTab } from "./platform-tab";
import { ProvidersTab } from "./providers-tab";

/**
 * The keys are the tabs' values and the words accepted in the address, and their order is the
 * order on screen. A new key also needs its own `TabsContent` below.
 */
const tabs = {
  overview: "Overview",
  platform: (
    <>
      <Crown aria-hidden className="size-3.5" /> Platform
    </>
  ),
  providers: "Providers",
  payment: (
    <>
      <CreditCard aria-hidden className="size-3.5" /> Payment
    </>
  ),
} satisfies Record<string, ReactNode>;

type SubscriptionTab = keyof typeof tabs;

/** The open tab. It follows the address whenever that asks for another one; pressing a tab leaves the address alone. */
function useAskedTab() {
  const asked = useSearchParams()[0].get("tab");
  // Starts as null, so an address with `?tab=payment` already counts as a change at the first
  // rendering and opens that tab.
  const [seen, setSeen] = useState<string | null>(null);
  const [tab, setTab] = useState<SubscriptionTab>("overview");
  if (asked !== seen) {
    // Setting state while rendering makes React render again at once, before the old tab is shown.
    // `seen` must be updated here, or the condition would stay true and the rendering would never
    // end.
    setSeen(asked);
    // A missing or unknown name leaves the open tab as it is. `Object.hasOwn` also turns down
    // inherited names such as "toString", which `in` would accept.
    if (asked && Object.hasOwn(tabs, asked)) setTab(asked as SubscriptionTab);
  }
  return [tab, setTab] as const;
}

export function SubscriptionPage() {
  const { user } = useAuth();
  // The key gives another user a fresh component, so that no tab or payment state is carried over
  // from the one before. Without a user nothing is shown.
  return user && <Subscription key={user.id} userId={user.id} />;
}

/** The plans, what the user has of them, and the way to pay for one. */
function Subscription({ userId }: { userId: string }) {
  const [tab, setTab] = useAskedTab();
  // The pricing page links here with the plan that was chosen there.
  const payment = usePaymentFlow(userId, useSearchParams()[0].get("plan"));
  // Read once for three tabs: the overview and the plans get the whole query, the payment tab just
  // its data, which may be undefined.
  const membership = useMembership();
  const panel = useLostFocus<HTMLDivElement>(tab);
  /** For buttons inside a tab: they may stand far down, so the page goes back to its top. */
  const leadTo = (next: SubscriptionTab) => {
    setTab(next);
    window.scrollTo({ top: 0 });
  };
  return (
    <Page
      title="Subscription"
      description="Manage your plan and billing"
      icon={CreditCard}
      backHref="/dashboard"
      actions={
        payment.isWaiting && (
          <Badge variant="warning" className="uppercase">
            <Clock aria-hidden className="size-3" />
            Payment Pending
          </Badge>
        )
      }
    >
      <Tabs value={tab} onValueChange={(chosen) => setTab(chosen as SubscriptionTab)}>
        <TabsList aria-label="Subscription">
          {Object.entries(tabs).map(([value, label]) => (
            <TabsTrigger key={value} value={value} className="uppercase max-sm:px-2 sm:px-4 max-sm:[&_svg]:hidden">
              {label}
            </TabsTrigger>
          ))}
        </TabsList>
        <div ref={panel} tabIndex={-1} className="outline-hidden">
          <TabsContent value="overview" className="mt-4">
            <OverviewTab userId={userId} membership={membership} onUpgrade={() => leadTo("platform")} />
          </TabsContent>
          <TabsContent value="platform" className="mt-4">
            <PlatformTab
              membership={membership}
              chosen={payment.flow.plan}
              onChoose={payment.selectPlanForPayment}
              onPay={(plan) => {
                // The card's pay button doesn't call `onChoose`, so the plan is selected here
                // before the payment tab opens.
                payment.selectPlanForPayment(plan);
                leadTo("payment");
              }}
            />
          </TabsContent>
          <TabsContent value="providers" className="mt-4">
            <ProvidersTab userId={userId} />
          </TabsContent>
          <TabsContent value="payment" className="mt-4">
            <PaymentTab payment={payment} membership={membership.data} onDone={() => leadTo("overview")} />
          </TabsContent>
        </div>
      </Tabs>
    </Page>
  );
}
