import { Outlet } from "react-router";
import { PublicSiteFooter } from "~/core/chrome/public-site-footer";
import { PublicSiteHeader } from "~/core/chrome/public-site-header";

export default function PublicFrame() {
  return (
    <div className="flex min-h-dvh flex-col">
      <PublicSiteHeader />
      <main className="relative flex flex-1 flex-col pt-[calc(3.5rem+var(--top-inset))]">
        <Outlet />
      </main>
      <PublicSiteFooter />
    </div>
  );
}
