import { AboutPage, aboutMeta } from "~/site/about/about-page";

export const meta = aboutMeta;
export default AboutPage;
