import { LayoutDashboard } from "lucide-react";
import { pageMeta } from "~/core/page-meta";
import { Page } from "~/ui/page";

export const meta = () => pageMeta({ title: "Dashboard", robots: "noindex" });

export default function DashboardPage() {
  return (
    <Page title="Dashboard" icon={LayoutDashboard}>
      <p>Welcome</p>
    </Page>
  );
}
