import { DatabaseUnusable } from "../backend/server/database";
import { FolderInUse } from "../backend/server/folder-lock";
import { BadSetting, settingsFrom } from "../backend/server/settings";
import { startBackend } from "../backend/server/start";
import { whoGetsIn } from "./who-gets-in";

try {
  const settings = settingsFrom(process.env);
  const backend = await startBackend(settings);
  process.send?.(await whoGetsIn(backend));
  let isStopping = false; // Ctrl+C arrives twice: from the terminal and from the start script
  const stop = () => {
    if (!isStopping) void backend.stop().then(() => process.exit(0));
    isStopping = true;
  };
  process.on("SIGINT", stop);
  process.on("SIGTERM", stop);
  process.once("disconnect", stop);
} catch (error) {
  const isExplained = [FolderInUse, DatabaseUnusable, BadSetting].some((kind) => error instanceof kind);
  if (isExplained) console.error((error as Error).message);
  else if ((error as NodeJS.ErrnoException).code === "EADDRINUSE") {
    console.error(
      `Port ${(error as { port?: number }).port} is taken. Stop what uses it, or choose another with BACKEND_PORT.`,
    );
  } else console.error(error);
  process.exit(1);
}
