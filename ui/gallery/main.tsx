/*
 * Starts the gallery in one of two forms, depending on the theme in the page's own address.
 * Without one it draws two frames that load this same page again with ?theme=light and
 * ?theme=dark. With one it draws the sections themselves, which is also what stops the frames from
 * nesting forever.
 */
import "@fontsource-variable/inter";
import "@fontsource-variable/jetbrains-mono";
import "./gallery.css";
import { createRoot } from "react-dom/client";
import { MemoryRouter } from "react-router";
import { TooltipProvider } from "../tooltip";
import { Charts } from "./charts";
import { Controls } from "./controls";
import { Overlays } from "./overlays";
import { Pieces } from "./pieces";
import { Tables } from "./tables";

/**
 * Null when the parameter is missing. An empty one counts as missing too, since the choice below
 * tests for truth.
 */
const theme = new URLSearchParams(location.search).get("theme");

/**
 * The router keeps its location in memory, so following a link leaves the frame's address and its
 * theme alone.
 */
function Gallery() {
  return (
    <MemoryRouter>
      <TooltipProvider>
        <main className="mx-auto flex max-w-7xl flex-col gap-8 p-3 sm:p-6">
          <Pieces />
          <Tables />
          <Charts />
          <Controls />
          <Overlays />
        </main>
      </TooltipProvider>
    </MemoryRouter>
  );
}

/** A frame for each theme: what opens over the page keeps to its own theme too. */
const BothThemes = () => (
  <div className="grid h-dvh grid-rows-2 lg:grid-cols-2 lg:grid-rows-1">
    {["light", "dark"].map((name) => (
      <iframe key={name} title={name} src={`?theme=${name}`} className="size-full" />
    ))}
  </div>
);

// Runs before the first render, so the sections never appear in the wrong colours.
document.documentElement.classList.toggle("dark", theme === "dark");
createRoot(document.getElementById("root") as HTMLElement).render(theme ? <Gallery /> : <BothThemes />);
