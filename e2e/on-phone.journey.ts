/*
 * Plays journeys in a page that acts as an Android phone or an iPhone. Each one checks what the
 * screen shows, what the bank received or what the phone recorded, such as saved and shared files
 * or the colour of the status bar. The journeys that name their own platform hold the phone before
 * they sign in, and then read its records from the object they were given.
 */
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { documentsOf } from '../bank/documents/engine';
import { expect, test } from './fixtures';
import { Phone } from './phone';
import { signIn, signInOnPhone } from './sign-in';
import { press, signBySms, writeLetter } from './steps';

// test.use applies to the whole describe block around it, so each platform needs a block of its
// own.
for (const onPhone of ['android', 'ios'] as const) {
  test.describe(`on ${onPhone}`, () => {
    test.use({ onPhone });

    test('a letter is signed, and its files reach the bank under their own names', async ({ page, bank }) => {
      // Cyrillic, a space and an emoji that takes two UTF-16 units would all show damage done to a
      // name on its way.
      const names = ['Устав.pdf', 'Текст 🧾.pdf'];
      await signIn(page);
      await writeLetter(page);
      const files = names.map((name) => ({ name, mimeType: 'application/pdf', buffer: Buffer.from('%PDF') }));
      await page.locator('input[type=file]').setInputFiles(files);
      await press(page, 'Отправить');
      await signBySms(page, bank);
      await expect(page.getByText('Сообщение отправлено в Банк.')).toBeVisible();
      const [{ attachments }] = documentsOf(bank).of('1001', DocumentTypes.mail2bank);
      expect(attachments.map(({ fileName }) => fileName)).toEqual(names);
    });
  });
}

test('an Android app that is built without pushes and the iPhone’s cover lets its user in', async ({ page, bank }) => {
  const phone = await Phone.hold(page, 'android');
  await phone.leaveOut('PushNotifications', 'PrivacyScreen');
  const complaints: string[] = [];
  // Listens before the sign-in, because a missing plugin would complain while the app starts.
  page.on('console', (message) => /not implemented/.test(message.text()) && complaints.push(message.text()));
  await signInOnPhone(page, bank, 'Орлов М. А.');
  await expect(page.locator('kw-user-info')).toContainText('Орлов М. А.');
  expect(complaints).toEqual([]);
});

test('a statement saved on Android leaves those that were saved before it', async ({ page, bank }) => {
  await Phone.hold(page, 'android');
  const phone = await signInOnPhone(page, bank);
  await phone.openLink('https://bank.example/cabinet/statement');
  await page.getByRole('combobox', { name: 'Счета' }).click();
  await page.getByRole('option', { name: 'Основной' }).click();
  await press(page, 'Готово');
  for (const count of [1, 2]) {
    await press(page, 'Получить выписку');
    await press(page.getByRole('dialog'), 'Сохранить на телефон');
    // The first file must be stored before the second is requested, or there would be no earlier
    // name to collide with.
    await expect.poll(() => phone.files.saved).toHaveLength(count);
  }
  // The first pattern wants four digits right before ".pdf", so a name ending in "_2.pdf" fits
  // only the second.
  expect(phone.files.saved).toEqual([expect.stringMatching(/\d{4}\.pdf$/), expect.stringMatching(/1001_.*\d{4}_2\.pdf$/)]);
});

test('an iPhone has no folder for the picture of an account’s QR code, but its share sheet keeps it', async ({ page, bank }) => {
  const phone = await Phone.hold(page, 'ios');
  await page.goto('/');
  await expect.poll(() => phone.statusBar).toBe('DARK');
  await expect.poll(() => phone.coversWindow, 'nothing of the app in the list of recent ones').toBe(true);
  await signInOnPhone(page, bank);
  await expect.poll(() => phone.statusBar).toBe('LIGHT');
  await phone.openLink('https://bank.example/cabinet/account/1001001');
  await page.getByText('QR-код счета').click();
  await press(page, 'Скачать QR-код');
  // The shared path is URL-encoded, hence "%20" for the space. The array must match in length too:
  // one share with one file.
  await expect.poll(() => phone.shared).toMatchObject([{ files: [expect.stringMatching(/QR%20\d{20}\.png$/)] }]);
  await expect(page.getByText('QR-код сохранён')).toBeHidden();
});
