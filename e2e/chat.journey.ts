/*
 * Follows a conversation from the unread badge to the rating of the operator. `playWebim` runs
 * inside the page, while `bank.faults` makes the chat fail first, so the retry is covered too. The
 * message counts build on each other, so the order of the steps matters.
 */
import { playWebim } from '../src/dev/webim-stand-in';
import { expect, test } from './fixtures';
import { signIn } from './sign-in';
import { press } from './steps';

test('an operator answers in the chat, and is rated', { tag: '@browser' }, async ({ page, bank }) => {
  // An init script runs before the scripts of documents opened later, so it has to be registered
  // before the sign-in.
  await page.addInitScript(playWebim);
  await signIn(page);
  const tab = page.locator('ion-tab-button', { hasText: 'Чат и письма' });
  await expect(tab).toContainText('1');
  // The high count keeps the chat failing however often it is requested, until the list is emptied
  // for the retry.
  bank.faults = [{ match: 'chat_webim', times: 99, status: 500 }];
  await tab.click();
  const chat = page.getByRole('button', { name: /Онлайн-консультант/ });
  await expect(chat).toContainText('1');
  await chat.click();
  await expect(page.getByRole('button', { name: 'Повторить' })).toBeVisible();
  bank.faults = [];
  await press(page, 'Повторить');

  const messages = page.locator('chat-message');
  await expect(messages).toHaveCount(2);
  await messages.last().getByText('Ответить').click();
  await page.getByRole('textbox', { name: 'Сообщение' }).fill('Сколько стоит выписка?');
  await press(page, 'Отправить');
  await expect(page.getByText('Уже смотрю.')).toBeVisible();
  await expect(messages).toHaveCount(4);
  // Two messages were there before; the question and its answer make four, so index 2 is the
  // question. Its text starts with the quoted greeting because it was sent as a reply. The `s`
  // flag lets the dot match line breaks.
  await expect(messages.nth(2)).toHaveText(/Здравствуйте! Чем помочь\?\s*Сколько\s+стоит\s+выписка\?.*Прочитано/s);
  await expect(page.getByRole('button', { name: 'https://velmora.example/tariffs' })).toBeVisible();

  await page.locator('input[type=file]').setInputFiles({ name: 'Чек.txt', mimeType: 'text/plain', buffer: Buffer.from('1') });
  await expect(page.getByRole('button', { name: 'Чек.txt' })).toBeVisible();
  await page.getByRole('textbox', { name: 'Сообщение' }).fill('Спасибо');
  await press(page, 'Отправить');
  // The question waits for a user who has left the chat.
  await page.getByRole('button', { name: 'Назад' }).last().click();
  await expect(page.getByText('Как вам ответ оператора?')).toBeHidden();
  await chat.click();
  await expect(page.getByText('Как вам ответ оператора?')).toBeVisible();
  await page.getByRole('radio', { name: '5' }).click();
  await press(page, 'Оценить');
  await expect(page.getByText('Спасибо за оценку!')).toBeVisible();
});
