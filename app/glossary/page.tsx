/*
 * Serves the glossary by passing on its component together with its metadata.
 */
import { GlossaryPage, glossaryMeta } from "~/site/glossary/glossary-page";

export const meta = glossaryMeta;
export { GlossaryPage as default };
