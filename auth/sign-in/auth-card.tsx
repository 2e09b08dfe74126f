/*
 * Wraps the title, the tabs and the current form around one object from `useAuthForm`. Its `mode`
 * selects the tab and the title, while `view` decides what `AuthView` draws in the panel. Tabs
 * change the mode through `openMode`, and the new state flows back down on the next render. The
 * panel's ref serves both the marking of refused fields and the move of the keyboard focus.
 */
import { useEffect, useRef } from "react";
import { useSafeTranslations } from "~/core/translation";
import { Card } from "~/ui/card";
import { Tabs, TabsContent, TabsList, TabsTrigger } from "~/ui/tabs";
import { useRefusedField } from "../use-refused-field";
import { AuthSmallPrint } from "./auth-small-print";
import { AuthView } from "./auth-view";
import { type AuthMode, openingPlace } from "./opening-place";
import { useAuthForm } from "./use-auth-form";

/**
 * The order here is the order of the tabs, and the list's `grid-cols-3` counts on three entries.
 * The texts are defaults for translation keys built from the mode: "login" gives `loginTab`,
 * `loginTitle` and `loginSubtitle`.
 */
const tabs: { mode: AuthMode; name: string; title: string; subtitle: string }[] = [
  { mode: "login", name: "LOGIN", title: "Welcome Back", subtitle: "Sign in to access your trading dashboard" },
  {
    mode: "register",
    name: "REGISTER",
    title: "Create Account",
    subtitle: "Join Vornacle and start trading with verified signals",
  },
  { mode: "phone", name: "PHONE", title: "Phone Sign In", subtitle: "Sign in using your phone number" },
];

/** The card in which visitors sign in or register. `opensOn` is the `mode` that the page was opened with. */
export function AuthCard({ opensOn }: { opensOn: string | null }) {
  const t = useSafeTranslations("auth");
  const form = useAuthForm(openingPlace(opensOn));
  const { mode, view, openMode, fault } = form;
  const panel = useRef<HTMLDivElement>(null);
  useRefusedField(panel, fault);
  // Starts with the first view, so the effect below finds no difference on its first run and
  // opening the page moves no focus.
  const shownView = useRef(view);

  // The button that changed the view has disappeared with it. Without this, the keyboard would start over at the top of
  // the page.
  useEffect(() => {
    // `querySelector` takes whichever of the two comes first in the panel, with no preference for
    // the heading. The headings of the notices and of the ban appeal have `tabIndex={-1}`, without
    // which `focus()` would have no effect on them.
    if (shownView.current !== view) panel.current?.querySelector<HTMLElement>("h2, input")?.focus();
    // Has to follow the comparison. The other way round, the two would be equal on every run and
    // the focus would stay where it was.
    shownView.current = view;
  }, [view]);

  // There is a single `TabsContent` whose value is the current mode, instead of one for each tab.
  // So it matches the selected tab at any time, and `panel` points at what is shown.
  return (
    <div className="flex w-full max-w-md flex-col gap-5">
      <Card className="p-5 shadow-xl shadow-black/5 sm:p-8">
        {tabs
          .filter((tab) => tab.mode === mode)
          .map(({ title, subtitle }) => (
            <div key={mode} className="text-center">
              <h1 className="text-2xl font-bold tracking-tight">{t(`${mode}Title`, { defaultValue: title })}</h1>
              <p className="mt-1.5 text-sm text-pretty text-muted-foreground">
                {t(`${mode}Subtitle`, { defaultValue: subtitle })}
              </p>
            </div>
          ))}
        <Tabs value={mode} onValueChange={(next) => openMode(next as AuthMode)}>
          <TabsList
            aria-label={t("modes", { defaultValue: "Authentication Mode" })}
            className="mt-6 grid h-11 w-full grid-cols-3"
          >
            {tabs.map((tab) => (
              <TabsTrigger
                key={tab.mode}
                value={tab.mode}
                // Pressing the current tab leads from a notice back to the form.
                onClick={() => view !== "form" && openMode(tab.mode)}
                className="h-full text-xs"
              >
                {t(`${tab.mode}Tab`, { defaultValue: tab.name })}
              </TabsTrigger>
            ))}
          </TabsList>
          <TabsContent ref={panel} value={mode} tabIndex={-1} className="mt-6">
            <AuthView form={form} />
          </TabsContent>
        </Tabs>
      </Card>
      <AuthSmallPrint />
    </div>
  );
}
