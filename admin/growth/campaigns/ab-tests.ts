import { queryOptions } from "@tanstack/react-query";
import { remove } from "~/admin/decide";
import { getBackendClient } from "~/core/backend/client";
import type { TablesInsert } from "~/core/backend/database.gen";
import { allFromNewest, rowsOf } from "~/core/backend/rows";
import { insertOnce } from "~/core/backend/stored-once";

export const abTests = queryOptions({
  queryKey: ["ab-tests"],
  meta: { shows: ["ab_tests", "ab_test_variants"] },
  queryFn: () =>
    allFromNewest(() =>
      getBackendClient()
        .from("ab_tests")
        .select("*, variants:ab_test_variants(*)")
        // Without an order, a variant that was changed would move to the end.
        .order("name", { referencedTable: "variants" }),
    ),
  refetchOnMount: "always",
});

export type AbTest = Awaited<ReturnType<NonNullable<typeof abTests.queryFn>>>[number];

export const testTypes = { banner: "Banner", pricing: "Pricing", copy: "Copy/Text", layout: "Layout" };
export const firstStatuses = { draft: "Draft", scheduled: "Scheduled", running: "Running" };

export interface NewVariant {
  name: string;
  description: string;
  traffic_percentage: number;
}

interface NewAbTest extends TablesInsert<"ab_tests"> {
  variants: NewVariant[];
}

/** Stores a test with its variants, or nothing. */
export async function createAbTest({ variants, ...test }: NewAbTest): Promise<void> {
  const { id } = await insertOnce("ab_tests", test);
  const rows = variants.map(({ description, ...variant }) => ({
    ...variant,
    test_id: id,
    description: description || null,
  }));
  try {
    await rowsOf(getBackendClient().from("ab_test_variants").insert(rows));
  } catch (error) {
    // The user has to learn why the variants were refused, even if this fails, too.
    await remove("ab_tests", id).catch(() => {});
    throw error;
  }
}

export const firstVariants = (): NewVariant[] =>
  ["Version A", "Version B"].map((name) => ({ name, description: "", traffic_percentage: 50 }));

/** Adds a variant. All get equal shares, and the new one what is left. */
export function withVariant(variants: readonly NewVariant[]): NewVariant[] {
  const share = Math.floor(100 / (variants.length + 1));
  const name = `Version ${String.fromCharCode("A".charCodeAt(0) + variants.length)}`;
  return [
    ...variants.map((variant) => ({ ...variant, traffic_percentage: share })),
    { name, description: "", traffic_percentage: 100 - share * variants.length },
  ];
}

/** Removes a variant, but leaves at least two. All get equal shares, and the first one what is left. */
export function withoutVariant(variants: readonly NewVariant[], removed: number): NewVariant[] {
  if (variants.length <= 2) return [...variants];
  const kept = variants.filter((_, at) => at !== removed);
  const share = Math.floor(100 / kept.length);
  return kept.map((variant, at) => ({
    ...variant,
    traffic_percentage: at === 0 ? 100 - share * (kept.length - 1) : share,
  }));
}
