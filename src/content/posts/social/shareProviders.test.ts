/*
 * Builds posts from a few fields and checks the links made for them. `share` takes each link apart
 * again, so the tests compare decoded values, as a service would receive them.
 */
import { expect, test } from "vitest";
import type { Post } from "../../../core/api/records";
import { yq } from "../../../core/yq";
import { PostModel } from "../models/PostModel";
import { shareProviders } from "./shareProviders";

yq._test = true;

function share(fields: Partial<Post>): Record<string, Record<string, string>> {
  const contents = { en_US: { title: "A &amp; B ".repeat(60), teaser: "100 % <b>more</b>" } };
  const post = { id: "1", entityType: "post", contentType: "articles", contents, ...fields } as Post;
  const queries = shareProviders(new PostModel(post)).map(({ id, link }) => {
    // Mail programs do not read "+" as a blank.
    expect(link).not.toContain("+");
    // Cutting at the first "?" works for `mailto:` as well as for web addresses. Decoding turns
    // "+" into a blank, so the check for it has to come before.
    return [id, Object.fromEntries(new URLSearchParams(link.slice(link.indexOf("?"))))] as const;
  });
  return Object.fromEntries(queries);
}

test("services receive plain texts, cut before they are encoded", () => {
  const { twitter, linkedin, email } = share({});
  expect(twitter?.text).toBe("100 % more");
  expect(linkedin?.title).toMatch(/^A & B A & B .* \[...\]$/);
  // The decoded title has 60 times 6, so 360 characters. Cut to 200 and with " [...]" added, it
  // has at most 206.
  expect(linkedin?.title?.length).toBeLessThan(210);
  expect(email?.subject).toBe(linkedin?.title);
  expect(email?.body).toContain("/content/news/article/1");
});

test("a page that editors name instead of the post has texts of its own", () => {
  const { twitter, linkedin } = share({ sharingURLs: { default: "https://blog.example/?a=1&b=2" } });
  // There is no `text` here, as the address does not point to the post. The "&" within it must be
  // encoded, or `b` would become a parameter of its own.
  expect(twitter).toEqual({ url: "https://blog.example/?a=1&b=2" });
  expect(linkedin).toEqual({ url: "https://blog.example/?a=1&b=2" });
});

test("a long title without blanks can be shared, wherever it is cut", () => {
  // Each plant takes two UTF-16 units, and the "a" shifts them by one. 1 + 99 × 2 makes 199, so a
  // cut at 200 would split the next plant, and `encodeURIComponent` throws on half a pair.
  const contents = { en_US: { title: `a${"🌱".repeat(150)}`, teaser: "🌱".repeat(150) } };
  expect(share({ contents }).linkedin?.title).toBe(`a${"🌱".repeat(99)} [...]`);
});
