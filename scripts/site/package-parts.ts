import { readFileSync } from "node:fs";
import { join } from "node:path";
import type { Plugin } from "vite";

const iconIndex = join(import.meta.dirname, "../../node_modules/lucide-react/dist/esm/lucide-react.mjs");

/** The file of each icon, by all of its names. */
function iconFiles(): Map<string, string> {
  const lines = readFileSync(iconIndex, "utf8").matchAll(/export \{([^}]+)\} from '\.\/icons\/([\w-]+)\.mjs'/g);
  const named = [...lines].flatMap(([, names = "", file = ""]) =>
    [...names.matchAll(/default as (\w+)/g)].map(([, name = ""]) => [name, file] as const),
  );
  return new Map(named);
}

/** The file of the part "DropdownMenu" is "dropdown-menu". */
const inFileNames = (part: string) => part.replace(/\B[A-Z]/g, "-$&").toLowerCase();

/**
 * Imports each icon, and each part of the interface package, from its own file. If they came from the package's index,
 * each module that uses one would seem to need all of them, and so would the landing page.
 */
export function packageParts(): Plugin {
  const icons = iconFiles();
  const importOf: Record<string, (part: string, name: string) => string> = {
    "lucide-react": (part, name) => {
      const file = icons.get(part);
      if (!file) throw new Error(`${part} is no icon`);
      return `import ${name} from "lucide-react/icons/${file}";`;
    },
    "radix-ui": (part, name) => `import * as ${name} from "radix-ui/${inFileNames(part)}";`,
  };
  return {
    name: "package-parts",
    apply: "build",
    applyToEnvironment: ({ name }) => name === "client",
    // Runs after the other plug-ins, which turn the code into plain JavaScript and remove imports of types.
    enforce: "post",
    transform(code, id) {
      if (id.includes("/node_modules/")) return;
      return code.replace(/import \{([^}]+)\} from "([\w-]+)";/g, (whole, names: string, from: string) => {
        const one = importOf[from];
        const parts = names.matchAll(/(\w+)(?: as (\w+))?/g);
        return one ? Array.from(parts, ([, part = "", name = part]) => one(part, name)).join(" ") : whole;
      });
    },
  };
}
