import { AboutPage, aboutMeta } from "~/site/about/about-page";

export const meta = aboutMeta;
export { AboutPage as default };
