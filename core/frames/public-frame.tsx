/*
 * Sets public pages between a shared header and footer, with `Outlet` as the place of the current
 * page.
 */
import { Outlet } from "react-router";
import { PublicSiteFooter } from "~/core/chrome/public-site-footer";
import { PublicSiteHeader } from "~/core/chrome/public-site-header";
import { skipLook } from "~/core/chrome/skip-look";

/** Made once: the router draws the frame's component anew for every page. */
const frame = (
  <div className="flex min-h-dvh flex-col">
    <a href="#content" className={skipLook}>
      Skip to content
    </a>
    <PublicSiteHeader />
    <main
      id="content"
      tabIndex={-1}
      className="relative flex flex-1 flex-col pt-[calc(3.5rem+var(--top-inset))] outline-hidden"
    >
      <Outlet />
    </main>
    <PublicSiteFooter />
  </div>
);

/**
 * Given the same element again, React skips the frame; the outlet still changes, as it follows the
 * router's context.
 */
export default function PublicFrame() {
  return frame;
}
