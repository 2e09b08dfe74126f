/*
 * Lays out the download page: a hero, the native app cards, the browser install guide, the reasons
 * to install, the questions and links to related pages. The two parts that depend on the visitor's
 * device are loaded through latePart and stand in Suspense, while the rest is plain markup fed by
 * the reasons list and the imported questions. The page itself holds no state.
 */
import { Bell, type LucideIcon, WifiOff, Zap } from "lucide-react";
import { Suspense } from "react";
import { latePart } from "~/core/late-part";
import { LocaleLink } from "~/core/locale/locale-link";
import { ButtonLink } from "~/site/content/button-link";
import { ContentHero, ContentPage, ContentSection, RelatedTopics } from "~/site/content/content-page";
import { AnsweredQuestions } from "~/site/content/questions";
import { ButtonRow } from "~/ui/button-row";
import { Soon } from "~/ui/soon";
import { questions } from "./questions";

/** Both are part of the built page. Their scripts, which look at the device, come after it. */
const AppCards = latePart(() => import("./app-cards").then((file) => file.AppCards));
/**
 * The import has to stay dynamic: a static import of the same file here would pull its code into
 * the page's own script. The then step picks the named export out of the loaded module.
 */
const DownloadInstallClient = latePart(() =>
  import("./download-install-client").then((file) => file.DownloadInstallClient),
);

/**
 * The title doubles as the React key, so two reasons can't share one. An entry without isComing
 * gets no Soon badge; when push notifications arrive, dropping the flag is enough for this list,
 * but the lead of the native app section and an answer in the questions speak of push as well.
 */
const reasons: { icon: LucideIcon; title: string; text: string; isComing?: boolean }[] = [
  { icon: Zap, title: "Faster Access", text: "Launch instantly from your home screen" },
  {
    icon: WifiOff,
    title: "Offline Support",
    text: "View cached signals without internet. So far, those on your screen stay there.",
  },
  { icon: Bell, title: "Push Notifications", text: "Get instant signal alerts", isComing: true },
];

/**
 * Each fallback is an empty box with a minimum height, 18rem and 28rem on Tailwind's default
 * scale, so that the sections below move less when the real part appears. Those heights should
 * follow if the cards or the guide grow much. The logo has an empty alt because the heading beside
 * it already says the name.
 */
export const DownloadPage = () => (
  <ContentPage summary="The Vornacle web app installs on iOS, Android, Windows, macOS and Linux. It sits on your home screen or in your dock and keeps the signals you have open when the connection drops. Installing it is free; live signals need an account.">
    <ContentHero
      title={
        <>
          <img src="/vornacle-mark.png" alt="" width={56} height={56} className="mb-5 size-14" />
          Get Vornacle
        </>
      }
      lead="Install Vornacle on your device for instant access to trading signals, faster loading, and offline support."
    >
      <ButtonRow className="mt-6">
        <ButtonLink to="/marketplace/">Explore the marketplace</ButtonLink>
        <ButtonLink to="/get-started/">Create a free account</ButtonLink>
      </ButtonRow>
    </ContentHero>
    <ContentSection
      title="Get the native app"
      className="text-sm leading-relaxed"
      lead="Faster than the browser, push notifications, and always-latest updates through our release channel. Push comes soon."
    >
      <Suspense fallback={<div className="min-h-72" />}>
        <AppCards />
      </Suspense>
    </ContentSection>
    <ContentSection title="Install from your browser" className="text-sm leading-relaxed">
      <Suspense fallback={<div className="min-h-112" />}>
        <DownloadInstallClient />
      </Suspense>
    </ContentSection>
    <ContentSection title="Why Install?" className="text-sm leading-relaxed">
      <ul className="grid gap-6 sm:grid-cols-3">
        {reasons.map(({ icon: Icon, title, text, isComing }) => (
          <li key={title} className="border-t-2 border-foreground/80 pt-4">
            <Icon aria-hidden className="size-5 text-primary" />
            <h3 className="mt-3 font-semibold text-foreground">
              {title} {isComing && <Soon className="ml-1" />}
            </h3>
            <p className="mt-1">{text}</p>
          </li>
        ))}
      </ul>
      <p>
        <LocaleLink to="/dashboard/" className="reach brand-link font-medium">
          Go to dashboard
        </LocaleLink>
      </p>
    </ContentSection>
    <ContentSection title="Download FAQ">
      <AnsweredQuestions questions={questions} />
    </ContentSection>
    <RelatedTopics
      links={[
        ["how Vornacle works", "/how-vornacle-works/"],
        ["platform features", "/features/"],
        ["provider marketplace", "/marketplace/"],
        ["pricing plans", "/pricing/"],
      ]}
    />
  </ContentPage>
);
