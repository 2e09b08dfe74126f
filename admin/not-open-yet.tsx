/*
 * A fixed notice for pages that have their place but nothing to show yet.
 */
import { Hammer } from "lucide-react";
import { WayBackNotice } from "~/site/way-back-notice";

export const NotOpenYet = () => (
  <WayBackNotice
    icon={Hammer}
    title="We're still building this page"
    text="It has its place already, and will open here. Everything else works as usual."
  />
);
