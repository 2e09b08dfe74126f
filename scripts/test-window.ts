/** Puts the storage of the test window in the place of Node's own, which would hide it in newer versions. */
const { jsdom } = globalThis as { jsdom?: { window: Window } };
if (jsdom) {
  const { localStorage, sessionStorage } = jsdom.window;
  for (const [name, value] of Object.entries({ localStorage, sessionStorage }))
    Object.defineProperty(globalThis, name, { value, configurable: true, writable: true });
}
