// @vitest-environment jsdom
import { renderHook } from "@testing-library/react";
import type { ReactNode } from "react";
import { IntlProvider } from "use-intl/react";
import { expect, it } from "vitest";
import { useSafeTranslations } from "./translation";

const messages = { signals: { known: "{count, plural, one {# signal} other {# signals}}" } };
const Catalogue = ({ children }: { children: ReactNode }) => (
  <IntlProvider locale="en" messages={messages} onError={() => {}}>
    {children}
  </IntlProvider>
);
const translator = (namespace: string) =>
  renderHook(() => useSafeTranslations(namespace), { wrapper: Catalogue }).result.current;

it("takes the catalogue's text before the default, and fills the default's placeholders", () => {
  const translate = translator("signals");
  // Count 2 takes the plural's `other` branch, where `#` becomes the number. The default given
  // beside it must not show.
  expect(translate("known", { count: 2, defaultValue: "{count} of them" })).toBe("2 signals");
  // `total` gets no value here, so `{total}` stays as written while `{count}` becomes 3.
  expect(translate("missing", { count: 3, defaultValue: "{count} of {total}" })).toBe("3 of {total}");
  // A namespace that the catalogue lacks altogether still gives the default.
  expect(translator("nothing-here")("missing", { defaultValue: "A default" })).toBe("A default");
});
