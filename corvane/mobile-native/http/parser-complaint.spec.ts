/*
 * Runs `readData` as on an iPhone, where the plugin's data is either its parser's complaint or a
 * real text. Each row's headers decide what becomes of it, and `undefined` as the expected value
 * means a failed read.
 */
import { Capacitor } from '@capacitor/core';

import { readData } from './parser-complaint';

const complaint = 'Данные не удалось прочитать, так как они имеют неверный формат.';
const url = 'https://bank.example/sign';

// A missing length counts as 0, and 20 is within the 32 bytes left to an empty compressed body.
// The lengths 900 and 400 exceed their limits of 0 and 32, so those reads fail.
it.each<[string, Record<string, string>, string, string | undefined]>([
  ['an empty body', { 'content-length': '0' }, complaint, ''],
  ['an empty body in pieces', { 'transfer-encoding': 'chunked' }, complaint, ''],
  ['an empty body that was compressed', { 'content-length': '20', 'content-encoding': 'gzip' }, complaint, ''],
  ['a refusal in words', { 'content-length': '30' }, 'Неверный код', 'Неверный код'],
  ['a gateway’s page under a false name', { 'content-length': '900' }, complaint, undefined],
  ['such a page that was compressed', { 'content-length': '400', 'content-encoding': 'gzip' }, complaint, undefined],
])('an iPhone’s plugin tells %s', async (_, headers, data, expected) => {
  vi.spyOn(Capacitor, 'getPlatform').mockReturnValue('ios');
  const answer = { data, headers: { 'content-type': 'application/json', ...headers }, status: 200, url };
  // The complaint is kept once it has been asked for, so the rows must share one text.
  const read = readData(answer, async ({ method }) => ({ ...answer, data: method === 'HEAD' && complaint }));
  if (expected === undefined) await expect(read).rejects.toBeInstanceOf(SyntaxError);
  else expect(await read).toBe(expected);
});
