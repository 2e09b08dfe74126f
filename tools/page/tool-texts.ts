import type { ReactNode } from "react";
import type { Question } from "~/core/structured-data";
import type { TopicLink } from "~/site/content/content-page";
import type { ToolPath } from "../catalogue";

type Step = [title: string, text: string];

/** The texts on the page of a tool. */
export interface ToolTexts {
  path: ToolPath;
  /** The tool's whole name. */
  name: string;
  /** The page's title, without the site's name. */
  title: string;
  description: string;
  keywords: string;
  /** The tool as search engines list it. */
  application: { name?: string; description: string; hasAuthor?: boolean; hasProvider?: boolean };
  /** What it does and a worked example, for screen readers. */
  summary: string;
  hero: {
    label: string;
    heading: ReactNode;
    lead: string;
    /** The text of the button that leads to the tool: "Use the calculator". */
    start?: string;
    further?: TopicLink;
  };
  /** The id of the tool's section, and the section's name. */
  place?: { id: string; label: string };
  steps?: Step[];
  /** Search engines get the steps, too, under this name. `steps` is there if they need other words. */
  howTo?: { name: string; steps?: Step[] };
  article?: { title: string; text: ReactNode };
  questions: Question[];
  questionsTitle?: string;
  callToAction: { title: string; text: string; links?: TopicLink[] };
  related: ToolPath[];
}
