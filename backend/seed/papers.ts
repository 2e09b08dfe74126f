/*
 * Makes small PDF files for the documents that sample identity checks and applications refer to,
 * and registers them as stored objects. One query finds the papers that have no object yet, pageOf
 * builds a page from the lines the query returns, and a second statement records the file under
 * the expected path. It has to run after those submissions are in the database, and a repeated run
 * skips what is already registered.
 */
import { randomUUID } from "node:crypto";
import { mkdir, writeFile } from "node:fs/promises";
import { join } from "node:path";
import type { Backend } from "../server/backend";

/** The papers that sample providers and applicants claim to have sent, under the very paths that the sample gives them. */
const missing = `
  select bucket, path, owner::text, lines
  from (
    select 'kyc-documents' as bucket, path, user_id as owner, array[
      'SAMPLE: ' || replace(type, '_', ' '), full_name, 'Born ' || date_of_birth, address || ', ' || country,
      'Made up for trying out the review of identity checks'] as lines
    from kyc_submissions, lateral (values (id_document_url, id_document_type), (proof_of_address_url, proof_of_address_type))
      p (path, type)
    where path in (user_id || '/id-document-1700000000000.pdf', user_id || '/proof-of-address-1700000000000.pdf')
    union all
    select 'provider-documents', path, user_id, array[
      'SAMPLE: account statement ' || place, applicant_name,
      'Made up for trying out the review of applications']
    from provider_applications, unnest(documents_url) with ordinality d (url, place),
      concat(user_id, '/170000000000', place, '.pdf') path
    where url like '%/storage/v1/object/public/provider-documents/' || path
  ) papers
  where not exists (select from storage.objects o where (o.bucket, o.path) = (papers.bucket, papers.path))`;

/**
 * All values arrive as text and are cast by the database, which is why the caller turns the size
 * into a string.
 */
const store = `
  insert into storage.objects (id, bucket, path, owner, type, size, cache_seconds)
  values (($1::text)::uuid, $2, $3, ($4::text)::uuid, 'application/pdf', ($5::text)::bigint, 0)
  on conflict do nothing`;

/** Text in the characters of the font that every PDF reader has, with brackets escaped. */
const plain = (text: string) =>
  text
    .normalize("NFD")
    .replace(/[^ -~]/g, "")
    .replace(/[\\()]/g, "\\$&");

/** One page with these lines, the first of them large. */
function pageOf([title = "", ...lines]: string[]): Buffer {
  // Each Td moves relative to the start of the line before, so -28 goes down one line. The title
  // stands at height 330, the first of these lines at 330 - 20 - 28 = 282.
  const rest = lines.map((line) => `0 -28 Td (${plain(line)}) Tj`).join(" ");
  const text = `BT /F 26 Tf 50 330 Td (${plain(title)}) Tj /F 14 Tf 0 -20 Td ${rest} ET`;
  // The place in this list is the object number, starting at 1, and references such as "4 0 R"
  // depend on it. The stream's length is counted in characters, which equals bytes because plain
  // leaves nothing but ASCII.
  const parts = [
    "<< /Type /Catalog /Pages 2 0 R >>",
    "<< /Type /Pages /Kids [3 0 R] /Count 1 >>",
    "<< /Type /Page /Parent 2 0 R /MediaBox [0 0 560 400] /Contents 4 0 R /Resources << /Font << /F 5 0 R >> >> >>",
    `<< /Length ${text.length} >>\nstream\n${text}\nendstream`,
    "<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>",
  ];
  let file = "%PDF-1.4\n";
  // The position is taken before the object is appended, as the table at the end must say where
  // each one begins. The padding to ten digits keeps all entries at the same width.
  const places = parts.map((part, at) => {
    const place = file.length;
    file += `${at + 1} 0 obj\n${part}\nendobj\n`;
    return `${String(place).padStart(10, "0")} 00000 n \n`;
  });
  // The 6 stands for five objects and the free entry 0, so it changes in both places with the
  // number of parts.
  const table = `xref\n0 6\n0000000000 65535 f \n${places.join("")}trailer\n<< /Size 6 /Root 1 0 R >>`;
  // The table follows directly after file, so file.length is where it begins.
  return Buffer.from(`${file}${table}\nstartxref\n${file.length}\n%%EOF\n`);
}

/** Writes the files of these papers, which lie outside the database that the sample data fill. */
export async function addPapers({ db, filesDir }: Pick<Backend, "db" | "filesDir">): Promise<void> {
  await db.service(async (sql) => {
    for (const { bucket, path, owner, lines } of await sql(missing)) {
      const page = pageOf(lines);
      // Names the file on disk and identifies its row. The row is added after the file is written,
      // so a failed write leaves no row that points to nothing.
      const id = randomUUID();
      await mkdir(filesDir, { recursive: true });
      await writeFile(join(filesDir, id), page);
      await sql(store, [id, bucket, path, owner, String(page.length)]);
    }
  });
}
