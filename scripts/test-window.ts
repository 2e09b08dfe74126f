/** Newer Nodes have storage of their own, and the test window's would lie hidden behind it. */
const { jsdom } = globalThis as { jsdom?: { window: Window } };
if (jsdom) {
  const { localStorage, sessionStorage } = jsdom.window;
  for (const [name, value] of Object.entries({ localStorage, sessionStorage }))
    Object.defineProperty(globalThis, name, { value, configurable: true, writable: true });
}
