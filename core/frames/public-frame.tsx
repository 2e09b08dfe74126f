import { Outlet } from "react-router";
import { PublicSiteFooter } from "~/core/chrome/public-site-footer";
import { PublicSiteHeader } from "~/core/chrome/public-site-header";

/** Made once: the router draws the frame's component anew for every page. */
const frame = (
  <div className="flex min-h-dvh flex-col">
    <PublicSiteHeader />
    <main className="relative flex flex-1 flex-col pt-[calc(3.5rem+var(--top-inset))]">
      <Outlet />
    </main>
    <PublicSiteFooter />
  </div>
);

export default function PublicFrame() {
  return frame;
}
