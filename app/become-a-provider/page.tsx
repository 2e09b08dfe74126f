import { pageMeta } from "~/core/page-meta";
import { BecomeAProviderPage } from "~/provider/application/become-a-provider-page";

export const meta = () =>
  pageMeta({
    title: "Become a Signal Provider",
    description:
      "Apply to become a trading signal provider on Vornacle. Share your market approach, build trust through verified performance.",
    robots: "noindex, nofollow",
  });

export default BecomeAProviderPage;
