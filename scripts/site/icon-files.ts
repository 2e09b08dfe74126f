import { readFileSync } from "node:fs";
import { join } from "node:path";
import type { Plugin } from "vite";

const index = join(import.meta.dirname, "../../node_modules/lucide-react/dist/esm/lucide-react.mjs");

/** Which file an icon lies in, by each of its names. */
function filesByName(): Map<string, string> {
  const lines = readFileSync(index, "utf8").matchAll(/export \{([^}]+)\} from '\.\/icons\/([\w-]+)\.mjs'/g);
  const named = [...lines].flatMap(([, names = "", file = ""]) =>
    [...names.matchAll(/default as (\w+)/g)].map(([, name = ""]) => [name, file] as const),
  );
  return new Map(named);
}

/**
 * Imports each icon from its own file. By way of the package's index every icon would seem to belong to whatever shows
 * any, and the script of the landing page would carry those of all others.
 */
export function iconFiles(): Plugin {
  const files = filesByName();
  return {
    name: "icon-files",
    apply: "build",
    applyToEnvironment: ({ name }) => name === "client",
    // Other plug-ins have left plain JavaScript by then, without the imports of types.
    enforce: "post",
    transform(code, id) {
      if (id.includes("/node_modules/")) return;
      // The console has icons of its own, so that none has to lie where members' pages fetch it, too.
      const own = /\/admin\//.test(id) ? "?console" : "";
      return code.replace(/import \{([^}]+)\} from "lucide-react";/g, (_, names: string) =>
        Array.from(names.matchAll(/(\w+)(?: as (\w+))?/g), ([, icon = "", name = icon]) => {
          const file = files.get(icon);
          if (!file) throw new Error(`${id} imports ${icon}, which is no icon`);
          return `import ${name} from "lucide-react/icons/${file}${own}";`;
        }).join(" "),
      );
    },
  };
}
