// @vitest-environment jsdom
import { beforeEach, expect, it, vi } from "vitest";

beforeEach(() => {
  // `backendUrl` is worked out once, as its module loads, so each test needs a fresh module to see
  // its own page.
  vi.resetModules();
  document.head.innerHTML = "";
});

const backendUrl = async () => (await import("./settings")).backendUrl;

it("takes the backend's address from the host of the pages, else from the build", async () => {
  expect(await backendUrl()).toBe("http://localhost:4401");
  // Without this, the second import would give the cached module with the first address.
  vi.resetModules();
  document.head.innerHTML = '<meta name="backend-url" content="http://localhost:4411">';
  expect(await backendUrl()).toBe("http://localhost:4411");
});

it("lets neither the address nor what a page shows name another backend", async () => {
  window.history.replaceState(null, "", "/?backend-url=https://evil.test#backend-url=https://evil.test");
  localStorage.setItem("backend-url", "https://evil.test");
  // The name is right, but the lookup takes only a direct child of the head.
  document.body.innerHTML = '<meta name="backend-url" content="https://evil.test">';
  expect(await backendUrl()).toBe("http://localhost:4401");
});
