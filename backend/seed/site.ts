/*
 * Fills the public pages: testimonials, announcements, newsletter subscribers, and articles with
 * their views. The texts stand in tables at the top, and `addSite` turns them into rows, with ids
 * made from names or titles so that other rows can point to them. Times come from `ago`, where a
 * negative number of days lies in the future. Articles go in before their views, which refer to
 * them by id.
 */
import { articles } from "./articles";
import type { Filling } from "./filling";
import { nameOf, user } from "./people";
import { randomFor } from "./random";
import { idOf, sampleIds } from "./sample-ids";

/**
 * The position sets the date: the first is 4 days old and each later one 11 days older, up to 92
 * for the ninth. A person may appear only once, since the row's id is made from the person.
 */
const testimonials: [person: string, stars: number, text: string, approved: boolean][] = [
  [
    "trader",
    5,
    "I came for the signals and stayed for the journal. After three months I know which of my ideas lose money.",
    true,
  ],
  ["amundsen", 5, "The losing trades are on the page like the winning ones. I hadn't seen that anywhere else.", true],
  ["elite", 4, "Copying works and is fast. I would like more providers for indices.", true],
  ["abreu", 5, "Nadia explains in two sentences why she is in a trade, and in one why she is out.", true],
  ["kessler", 5, "Followers here ask good questions. It has made me more careful with my own rules.", true],
  ["okafor", 5, "I publish four trades a month and nobody pushes me to publish forty.", true],
  ["oconnell", 4, "Started with the free plan and a demo account. Nobody hurried me.", true],
  ["laurent", 4, "Good overview, and the alerts come in time. The forum is friendlier than I expected.", false],
  [
    "ferrante",
    5,
    "I had given up twice. Once after a course that cost more than my first car, and once after a group in which everybody won " +
      "every day. What changed it was one column here, the one with the losing trades. I followed three providers for six weeks " +
      "without a cent, wrote down what I would have done, and was wrong about myself in nearly every line. I still trade small. " +
      "But I know why I am in a trade now, and my husband has stopped asking.",
    false,
  ],
];

/**
 * The title makes the id, so a new wording gives the row a new id. The first entry is also the one
 * marked as read below.
 */
const announcements: [title: string, daysAgo: number, category: string, isPinned: boolean, text: string][] = [
  [
    "Your journal now fills itself",
    14,
    "new-features",
    true,
    "When a signal that you copied ends, the trade appears in your **journal** with entry, exit and result. What you learned from it is still yours to write.",
  ],
  [
    "Short break on Sunday night",
    1,
    "maintenance",
    false,
    "Between 22:00 and 22:20 UTC prices and alerts pause while we replace a disk. Orders at your broker are not affected.",
  ],
  [
    "What providers may claim",
    30,
    "policy-updates",
    false,
    "Every figure about past results has to match the public record. The rule holds for posts, streams and profiles.",
  ],
  [
    "Bring a friend",
    60,
    "promotions",
    false,
    "Both of you get ten percent off the next month. You find your link under *Referrals*.",
  ],
];

export async function addSite({ ago, insert }: Filling) {
  await insert(
    "testimonials",
    testimonials.map(([person, rating, content, is_approved], at) => ({
      user_id: user(person),
      id: idOf(`testimonial/${person}`),
      display_name: nameOf(user(person)),
      content,
      rating,
      is_approved,
      user_type: person === "kessler" || person === "okafor" ? "provider" : "follower",
      created_at: ago(4 + at * 11),
      updated_at: ago(4 + at * 11),
    })),
  );
  // The mapped rows are published. The two written out here do not set `is_published`: one is a
  // draft whose text tries out headings, lists and links, the other is scheduled nine days ahead.
  await insert("announcements", [
    ...announcements.map(([title, days, category, is_pinned, content]) => ({
      id: idOf(`announcement/${title}`),
      title,
      content,
      category,
      is_pinned,
      is_published: true,
      created_at: ago(days),
    })),
    {
      title: "What the fees are for",
      content:
        "## Draft\n\nWhere a month's fee goes:\n\n1. Prices and alerts\n2. People who check papers, payments and reports\n3. " +
        "The *journal*\n\n[Ask us](/help) if a figure is missing.",
      category: "policy-updates",
      created_at: ago(0.4),
    },
    {
      title: "Next month: tutorials",
      content: "Providers will be able to publish lessons.",
      category: "new-features",
      scheduled_at: ago(-9),
      created_at: ago(1),
    },
  ]);
  // Finds the announcement by the title of the first entry, so it follows a change of wording.
  // That entry is 14 days old, so a reading 13 days ago comes after it; another first entry must
  // be older than 13 days too.
  await insert("announcement_reads", [
    {
      user_id: sampleIds.users.trader,
      announcement_id: idOf(`announcement/${announcements[0]?.[0]}`),
      read_at: ago(13),
    },
  ]);
  // The remainder deals the three sources out in turn, so each gets three of the nine addresses.
  // The dates run from 2 to 74 days ago.
  await insert(
    "email_subscribers",
    ["marta.w", "kofi.a", "stellan", "b.huang", "noor.e", "lucia.p", "hugo.marten", "ines.q", "t.oduya"].map(
      (name, at) => ({
        email: `${name}@example.test`,
        source: ["landing_page", "blog: article", "tool: position-size"][at % 3],
        subscribed_at: ago(2 + at * 9),
      }),
    ),
  );
  await addArticles({ ago, insert });
}

async function addArticles({ ago, insert }: Pick<Filling, "ago" | "insert">) {
  // One row of numbers serves all articles in turn. Adding a published article therefore changes
  // the views of those after it, but not of those before; unpublished ones draw no numbers.
  const random = randomFor("article views");
  const id = (slug: string) => idOf(`article/${slug}`);
  // `daysAgo` and `isApproved` are taken out so that they don't end up as columns. The comparison
  // is with null and not for truth, so an article from today, with 0, counts as published. An
  // article is created two days before it appears: `daysAgo` 10 gives 12, and an unpublished one
  // gets 3.
  await insert(
    "blog_posts",
    articles.map(({ daysAgo, isApproved, ...article }) => ({
      id: id(article.slug),
      ...article,
      status: daysAgo !== null ? "published" : isApproved ? "approved" : "draft",
      scheduled_publish_at: isApproved ? ago(-5) : undefined,
      published_at: daysAgo === null ? undefined : ago(daysAgo),
      created_at: ago((daysAgo ?? 1) + 2),
    })),
  );
  // An article without a date gets no views, the others 12 to 45. Each view falls between
  // publication and now, so none is older than its article. "direct" stands twice in the list and
  // so makes up about half of the picks.
  await insert(
    "blog_post_views",
    articles.flatMap(({ slug, daysAgo }) =>
      Array.from({ length: daysAgo === null ? 0 : random.whole(12, 45) }, () => ({
        post_id: id(slug),
        source: random.pick(["direct", "direct", "https://search.example.test/", "https://news.example.test/"]),
        created_at: ago(random.between(0, daysAgo ?? 0)),
      })),
    ),
  );
}
