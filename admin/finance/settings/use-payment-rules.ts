import { queryOptions, useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { rowsOf } from "~/core/backend/rows";
import { useChanges } from "~/core/use-changes";
import { rightNow } from "~/ui/clock";
import { type RuleTab, type RuleTexts, rulesFrom, storedText } from "./payment-rules";

type PaymentSetting = Tables<"payment_settings">;

const settings = () => getBackendClient().from("payment_settings");

const paymentSettings = queryOptions({
  queryKey: ["admin-payment-settings"],
  meta: { shows: ["payment_settings"] },
  queryFn: (): Promise<PaymentSetting[]> => rowsOf(settings().select("*").order("setting_key")),
  refetchOnMount: "always",
});

/** The payment rules with what was typed, which stays when stored rules change meanwhile. */
export function usePaymentRules() {
  const query = useQuery(paymentSettings);
  const queries = useQueryClient();
  const { values: texts, changes, change, settle } = useChanges(rulesFrom(query.data ?? []));

  const save = useMutation({
    // Tabs are saved one after the other. Where a rule fails, it and those behind it stay as they were typed.
    scope: { id: "payment_settings" },
    mutationFn: async ({ tab, typed }: { tab: RuleTab; typed: Partial<RuleTexts> }) => {
      // All rules of the tab are written. They are read again first, so that those that a colleague has changed
      // meanwhile keep their new values.
      const texts = { ...rulesFrom(await queries.fetchQuery({ ...paymentSettings, staleTime: 0 })), ...typed };
      for (const rule of tab.blocks.flat()) {
        const text = texts[rule.key] ?? "";
        const row = {
          setting_key: rule.key,
          setting_value: storedText(rule, text),
          updated_at: rightNow().toISOString(),
        };
        await rowsOf(settings().upsert(row, { onConflict: "setting_key" }));
        queries.setQueryData(paymentSettings.queryKey, (rows = []) => [
          ...rows.filter(({ setting_key }) => setting_key !== rule.key),
          row,
        ]);
        settle({ [rule.key]: text });
      }
    },
    meta: { changes: ["payment_settings"], done: "Payment settings saved", failed: "Failed to save settings" },
  });
  return { query, texts, change, save: (tab: RuleTab) => save.mutate({ tab, typed: changes }) };
}
