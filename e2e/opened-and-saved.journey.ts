/*
 * Puts each stored document into the bank, opens it in its form and saves it untouched, first as a
 * repetition and then as an update. Both runs start from the same stored document and return a
 * list of the fields that came out different. The test compares these lists with the differences
 * that the entry itself declares. Values are normalised before the comparison, so that mere
 * formatting doesn't count.
 */
import { Page, Response } from '@playwright/test';

import { writeNotices } from '../bank/currency-control/notices';
import { documentsOf } from '../bank/documents/engine';
import { Bank } from '../bank/frame/bank';
import { expect, test } from './fixtures';
import { signIn } from './sign-in';
import { companyId, Fields, openNextDays, Stored, storedDocuments } from './stored-documents';

/** Fields that differ in every document. */
const own = ['docNumber', 'docDate', 'docType', 'id', 'clientUuid'];

/** "5000.00" and 5000 count as equal, and empty fields as missing. */
function normalise(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(normalise);
  if (value && typeof value === 'object') {
    // Sorted keys give equal objects the same JSON text, which compare relies on. An object whose
    // fields are all empty becomes {} and still differs from a missing one.
    const entries = Object.entries(value).map(([key, field]) => [key, normalise(field)] as const);
    return Object.fromEntries(entries.filter(([, field]) => field !== undefined).sort(([one], [other]) => one.localeCompare(other)));
  }
  const text = String(value ?? '').trim();
  // An unticked box equals a missing field, but 0 stays "0" and is a value.
  if (!text || text === 'false') return undefined;
  // "1500.50" becomes "1500.5". A BIC such as "044525417" keeps its leading zero, and a 20-digit
  // account number is too long for the pattern, so it isn't rounded by Number.
  return /^-?\d{1,12}(\.\d+)?$/.test(text) && !/^0\d/.test(text) ? String(Number(text)) : text;
}

function compare(stored: Fields, saved: Fields): string[] {
  const [before, after] = [normalise(stored), normalise(saved)] as Fields[];
  const show = (value: unknown) => (value === undefined ? 'nothing' : JSON.stringify(value));
  // Names from both sides are needed to report fields that were lost as well as those that were
  // added, for example: amount: "5000" → nothing.
  return [...new Set([...Object.keys(before), ...Object.keys(after)])]
    .filter((name) => !own.includes(name) && show(before[name]) !== show(after[name]))
    .sort()
    .map((name) => `${name}: ${show(before[name])} → ${show(after[name])}`);
}

/** Opens the form, goes through its steps and saves it unchanged. Returns the differences from the stored document. */
async function saveAsIs(page: Page, bank: Bank, stored: Stored, mode: 'repeat' | 'update', id: string): Promise<string[]> {
  const { body, form, needsPaper, save = 'Сохранить', type } = stored;
  await page.goto(`${form}/${mode}/${id}`);
  const [next, last] = ['Далее', save].map((name) => page.getByRole('button', { name, exact: true }));
  // A phone asks for its PIN first.
  await expect(next.or(last).first()).toBeVisible();
  // Each attempt goes one step further, until the last button appears. A failed wait of 500 ms
  // starts the next attempt.
  await expect(async () => {
    if (await next.isVisible()) await next.click();
    await expect(last).toBeVisible({ timeout: 500 });
  }).toPass({ timeout: 20_000 });

  const paper = { name: 'contract.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') };
  if (needsPaper) await page.locator('input[type=file]').setInputFiles(paper);
  const answers: Promise<Response>[] = [];
  // Listens before the click, so that a quick answer isn't missed. The listener outlives this
  // call, but it fills only the array of its own call.
  page.on('response', (answer) => {
    if (answer.url().endsWith(`documents/${type}`) && answer.request().method() === 'POST') answers.push(Promise.resolve(answer));
  });
  const wrong = page.locator('[aria-invalid=true]');
  await last.click();
  // Ends with either an answer or a field marked as invalid, so a form that refuses to save
  // doesn't run into the timeout.
  await expect.poll(async () => answers.length || (await wrong.count())).toBeGreaterThan(0);
  const answer = await answers[0];
  // Returns the label of the first invalid field as a difference, so the test's report names it.
  if (!answer) return [`not saved: ${await wrong.first().evaluate(({ id }) => document.querySelector(`label[for="${id}"]`)?.textContent)}`];
  expect(answer.status(), await answer.text()).toBe(200);
  const saved = documentsOf(bank).get(companyId, (await answer.json()).id ?? id);
  // An update must keep the document's id, and a repetition must get a new one.
  expect(saved.id === id).toBe(mode === 'update');
  return compare(body, saved.body);
}

for (const [title, stored] of Object.entries(storedDocuments)) {
  test(`${title} is unchanged after opening and saving its form`, async ({ page, bank }) => {
    const { answers, asked = [], known, type } = stored;
    openNextDays(bank);
    await signIn(page);
    // The page is left as soon as the document is saved, while the signature's sheet is open or a file is on its way, and the app tells of it.
    const close = page.getByRole('button', { name: 'Закрыть', exact: true });
    // The question disappears by itself when the page changes.
    await page.addLocatorHandler(page.getByText(/Проверьте документ|Вы ушли, не подписав|Файл не загружен/), () =>
      close.click({ timeout: 2000 }).catch(() => undefined),
    );
    const documents = documentsOf(bank);
    if (answers) writeNotices(bank, companyId);
    // The clone keeps the shared storedDocuments unchanged. The parent is looked up after
    // writeNotices, and the last document of the answered type is taken.
    const body = { ...structuredClone(stored.body), ...(answers && { parentId: documents.of(companyId, answers).at(-1)?.id }) };
    const { id } = documents.add({ companyId, type, createdBy: 'demo', body });
    const open = (mode: 'repeat' | 'update') => saveAsIs(page, bank, { ...stored, body }, mode, id);
    // A document that answers another one isn't repeated; the declared list stands in for the
    // result.
    const repeated = answers ? asked : await open('repeat');
    const changed = await open('update');
    expect({ repeated, changed }).toEqual({ repeated: known?.repeat ?? asked, changed: known?.update ?? [] });
  });
}
