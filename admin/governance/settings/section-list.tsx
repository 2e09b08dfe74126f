/*
 * Draws the menu of the page's sections and scrolls to the card of the chosen entry.
 */
import { useState } from "react";
import { SideMenu } from "~/admin/side-menu";

/**
 * Each id must equal that of a card. Without a match, a press marks the entry but scrolls nowhere.
 */
const sections = [
  { id: "general", label: "General" },
  { id: "currency", label: "Currency" },
  { id: "timezone", label: "Timezone" },
  { id: "pricing-promos", label: "Pricing Promos" },
  { id: "notifications", label: "Notifications" },
  { id: "user-management", label: "User Management" },
  { id: "integrations", label: "Integrations" },
  { id: "change-history", label: "Change History" },
];

/** Links to the cards of the page. */
export function SectionList() {
  // Set by presses only, so scrolling by hand doesn't change it.
  const [active, setActive] = useState("general");
  const open = (id: string) => {
    setActive(id);
    document.getElementById(id)?.scrollIntoView({ behavior: "smooth", block: "start" });
  };
  return <SideMenu name="Settings sections" entries={sections} active={active} onOpen={open} />;
}
