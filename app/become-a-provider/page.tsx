import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Become a Signal Provider",
    description:
      "Apply to become a trading signal provider on Vornacle. Share your market approach, build trust through verified performance.",
    robots: "noindex, nofollow",
  });

export { BecomeAProviderPage as default } from "~/provider/application/become-a-provider-page";
