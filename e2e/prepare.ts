import type { TestProject } from "vitest/node";
import { prepareTemplate } from "../backend/testing/database-copy";
import { findChromium } from "../scripts/chromium";
import { prepareSampleSite } from "./sample-site";

declare module "vitest" {
  interface ProvidedContext {
    /** Folder of the built site. */
    site: string;
  }
}

/** Runs once before all journeys, and prepares what they share. */
export default async function prepare({ provide }: TestProject): Promise<void> {
  const [site] = await Promise.all([prepareSampleSite(), prepareTemplate("sample-data"), findChromium()]);
  provide("site", site);
}
