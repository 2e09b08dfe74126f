interface NativeShell {
  isNativePlatform?: () => boolean;
  getPlatform?: () => string;
}

/** The phone shell's bridge, which the shell puts on the page before anything runs; a plain browser has none. */
const bridge = (): NativeShell | undefined =>
  typeof window === "undefined" ? undefined : (window as { Capacitor?: NativeShell }).Capacitor;

export const hasShellBridge = (): boolean => bridge() !== undefined;
export const isNativeApp = (): boolean => bridge()?.isNativePlatform?.() === true;
export const shellPlatform = (): string => bridge()?.getPlatform?.() ?? "web";
