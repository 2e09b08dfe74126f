/*
 * Lets staff edit the payment rules one tab at a time, with the tabs and fields drawn from
 * `ruleTabs`. The texts of the form live in `usePaymentRules`; the page itself remembers only
 * which tab is open. A field reports its new text, `change` receives it under the rule's key, and
 * the save button passes the open tab to `save`.
 */
import { useState } from "react";
import { SettingSwitch } from "~/admin/setting-switch";
import { SideMenu } from "~/admin/side-menu";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { ChoiceSelect } from "~/ui/choice-select";
import { LabelledControl } from "~/ui/form/labelled-control";
import { LabelledNumber } from "~/ui/form/labelled-number";
import { PageSpinner } from "~/ui/page-spinner";
import { QueryView } from "~/ui/query-view";
import { SettingsSection } from "~/ui/settings-section";
import { PaymentsSubNav } from "../payments-sub-nav";
import { hasUnclearNumber, isShown, type Rule, ruleTabs } from "./payment-rules";
import { usePaymentRules } from "./use-payment-rules";

export function PaymentSettingsPage() {
  const { query, texts, change, save } = usePaymentRules();
  // Has to be the `id` of a tab in `ruleTabs`; with any other value no card is drawn.
  const [shown, show] = useState("general");
  const tab = ruleTabs.find(({ id }) => id === shown);
  // A block has no name of its own, so the key of its first rule identifies it in the list.
  // `isShown` hides the high-value threshold while its alert is off, unless the number typed there
  // is unreadable: that would disable the save button, and the cause must stay in sight. The
  // button looks at the open tab alone, so an unreadable number in another tab doesn't hold it
  // back.
  return (
    <PaymentsSubNav
      title="Payment Settings"
      description="Configure payment methods, fees, and security rules"
      note="What you set here is kept, and changes nothing yet."
      active="settings"
    >
      <div className="flex flex-1 flex-col gap-4 lg:flex-row lg:gap-6">
        <SideMenu name="Payment settings" entries={ruleTabs} active={shown} onOpen={show} />
        <div className="min-w-0 max-w-3xl flex-1">
          <QueryView query={query} loading={<PageSpinner />}>
            {() =>
              tab && (
                <Card>
                  <SettingsSection title={tab.title} text={tab.text}>
                    <div className="mt-1 divide-y">
                      {tab.blocks.map((block) => (
                        <ul key={block[0]?.key} className="py-1.5">
                          {block.map(
                            (rule) =>
                              isShown(rule, texts) && (
                                <RuleField
                                  key={rule.key}
                                  rule={rule}
                                  text={texts[rule.key] ?? ""}
                                  onChange={(text) => change({ [rule.key]: text })}
                                />
                              ),
                          )}
                        </ul>
                      ))}
                    </div>
                    <Button
                      size="lg"
                      className="mt-3 max-sm:h-11 max-sm:w-full"
                      disabled={hasUnclearNumber(tab, texts)}
                      onClick={() => save(tab)}
                    >
                      {tab.save}
                    </Button>
                  </SettingsSection>
                </Card>
              )
            }
          </QueryView>
        </div>
      </div>
    </PaymentsSubNav>
  );
}

interface RuleFieldProps {
  rule: Rule;
  /**
   * "true" or "false" for a switch, the key of a choice, or a number just as it was typed.
   */
  text: string;
  onChange: (text: string) => void;
}

/**
 * Returning early for a switch leaves "number" or a record of choices, so after the next check
 * `control` can be passed on as the choices themselves.
 */
function RuleField({ rule: { label, help, control }, text, onChange }: RuleFieldProps) {
  if (control === "switch") return <SettingSwitch title={label} text={help ?? ""} value={text} onChange={onChange} />;
  return (
    <li className="max-w-xs py-3">
      {control === "number" ? (
        <LabelledNumber label={label} help={help} value={text} onChange={onChange} />
      ) : (
        <LabelledControl label={label} help={help}>
          {(ties) => <ChoiceSelect {...ties} choices={control} value={text} onChange={onChange} />}
        </LabelledControl>
      )}
    </li>
  );
}
