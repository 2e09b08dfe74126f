interface NativeShell {
  isNativePlatform?: () => boolean;
  getPlatform?: () => string;
  Plugins?: Record<string, unknown>;
}

/** The phone shell's bridge, which the shell puts on the page before anything runs; a plain browser has none. */
const bridge = (): NativeShell | undefined =>
  typeof window === "undefined" ? undefined : (window as { Capacitor?: NativeShell }).Capacitor;

export const hasShellBridge = (): boolean => bridge() !== undefined;
export const isNativeApp = (): boolean => bridge()?.isNativePlatform?.() === true;
export const shellPlatform = (unsaid = "web"): string => bridge()?.getPlatform?.() ?? unsaid;
export const isAndroidShell = (): boolean => shellPlatform() === "android";

/** A plug-in of the shell's own, for which no package exists. */
export const shellPlugin = (name: string): unknown => bridge()?.Plugins?.[name];
