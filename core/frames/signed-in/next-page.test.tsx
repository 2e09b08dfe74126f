// @vitest-environment jsdom
import type { User } from "@supabase/supabase-js";
import { useQuery } from "@tanstack/react-query";
import { act, render, screen } from "@testing-library/react";
import { useEffect, useState } from "react";
import { createMemoryRouter, Outlet, RouterProvider } from "react-router";
import { expect, it } from "vitest";
import { QueryProvider } from "~/core/query/query-provider";
import { AuthContext, useAuth } from "~/core/session/use-auth";
import { NextPage } from "./next-page";

/**
 * Replaced by the real `resolve` as soon as the promise below is created. There is one promise for
 * the whole module, so once answered it stays answered.
 */
let answer = (_rows: string) => {};
const rows = new Promise<string>((resolve) => {
  answer = resolve;
});

/**
 * The key is fixed, so a second visit finds the rows in the cache.
 */
function List() {
  const { data = "no rows yet" } = useQuery({ queryKey: ["rows"], queryFn: () => rows });
  return <p>{data}</p>;
}

/**
 * Only the page of the first render counts as first; the effect clears the flag for those that
 * follow. The bell's read never answers and belongs to the frame: a page that waited for it would
 * stay covered for good.
 */
function Frame() {
  const [isFirst, setFirst] = useState(true);
  useEffect(() => setFirst(false), []);
  useQuery({ queryKey: ["bell"], queryFn: () => new Promise(() => {}) });
  return (
    <AuthContext value={{ ...useAuth(), user: { id: "reader" } as User }}>
      <NextPage isFirst={isFirst}>
        <Outlet />
      </NextPage>
    </AuthContext>
  );
}

it("covers a page that is opened from another one until its rows are there, and never one that has them", async () => {
  const pages = [
    { path: "/", element: <p>home</p> },
    { path: "/list", element: <List /> },
  ];
  const router = createMemoryRouter([{ element: <Frame />, children: pages }]);
  render(
    <QueryProvider>
      <RouterProvider router={router} />
    </QueryProvider>,
  );
  // Finds the cover by the role and label that `PageOutline` gives it. `queryByRole` returns null
  // where `getByRole` would throw, so its absence can be checked as well.
  const isCovered = () => screen.queryByRole("status", { name: "Loading page" }) !== null;
  await screen.findByText("home");
  expect(isCovered()).toBe(false);

  await act(() => router.navigate("/list"));
  expect(isCovered()).toBe(true);
  await act(async () => answer("all rows"));
  await screen.findByText("all rows");
  expect(isCovered()).toBe(false);

  // The home page reads nothing, and the list now has its rows in the cache, so neither of them
  // may be covered.
  await act(() => router.navigate("/"));
  expect(isCovered()).toBe(false);
  await act(() => router.navigate("/list"));
  expect(isCovered()).toBe(false);
});
