/*
 * Checks the notification built from a push: the buttons for its type, the fallbacks for empty
 * fields, and text that is no record.
 */
import { expect, it } from "vitest";
import { notificationOf } from "./push-message";

const titlesOf = (push: object) => notificationOf(JSON.stringify(push)).options.actions.map(({ title }) => title);

// The type inside `data` wins over the outer one. `constructor` is a name that plain objects
// inherit, and it must still count as an unknown type.
it.each([
  [{ type: "new_signal" }, ["View Signal", "Open MT5"]],
  [{ type: "new_signal", data: { type: "trade_closed" } }, ["View Trade"]],
  [{ type: "constructor" }, ["Open"]],
  [{}, ["Open"]],
])("offers for %j the buttons %j", (push, titles) => expect(titlesOf(push)).toEqual(titles));

// The empty inner `url` gives way to the outer one, and the tag 0 to one made from the time.
it("takes a false-like field for an absent one", () => {
  const push = {
    title: "",
    body: null,
    message: "Reached",
    tag: 0,
    url: "/provider",
    data: { url: "", entry_price: 0, stop_loss: 1.2 },
  };
  const { title, options } = notificationOf(JSON.stringify(push));
  expect([title, options.body, options.icon]).toEqual(["Vornacle", "Reached", "/icon-192.png"]);
  expect(options.tag).toMatch(/^vn-\d+$/);
  expect(options.data).toEqual({
    url: "/provider",
    type: "general",
    signal_id: null,
    asset: null,
    direction: null,
    entry_price: null,
    stop_loss: 1.2,
    take_profit: null,
  });
});

// `null` and `17` are valid JSON but no records, so they are shown as text too.
it.each(["Market closes early", "null", "17"])("shows the plain text %s as it is", (text) => {
  const { title, options } = notificationOf(text);
  expect([title, options.body, options.data.url]).toEqual(["Vornacle", text, "/dashboard"]);
});
