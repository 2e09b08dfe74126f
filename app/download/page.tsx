import { pageMeta } from "~/core/page-meta";
import { siteOrigin } from "~/core/settings";
import { breadcrumbData, publisher, questionsData } from "~/core/structured-data";
import { questions } from "~/site/download/questions";

const description =
  "Install Vornacle on your mobile or desktop for instant access to trading signals, faster loading, and offline support.";

const app = {
  "@type": "SoftwareApplication",
  name: "Vornacle",
  operatingSystem: "iOS, Android, Windows, macOS, Linux",
  applicationCategory: "FinanceApplication",
  url: `${siteOrigin}/download/`,
  installUrl: `${siteOrigin}/download/`,
  description,
  offers: { "@type": "Offer", price: "0", priceCurrency: "USD" },
  publisher,
};

export const meta = () =>
  pageMeta({
    title: "Download — Install the Trading Signals App",
    description,
    path: "/download/",
    data: [app, breadcrumbData(["Download", "/download"]), questionsData(questions)],
  });

export { DownloadPage as default } from "~/site/download/download-page";
