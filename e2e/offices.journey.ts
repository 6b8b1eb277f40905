/*
 * Checks the list and the map of offices, and above all which office comes first. That depends on
 * what the app knows: the company's own office without a position, the nearest one with it.
 * Faults, permissions and the map stub are set up before sign-in, so that they are in place when
 * the offices are requested. The tests then narrow the list by services, hours and search, and
 * compare the names in its rows.
 */
import { Page } from '@playwright/test';

import { expect, test } from './fixtures';
import { serveMaps } from './map-service';
import { signIn, signInFor } from './sign-in';
import { press } from './steps';

const rows = (page: Page) => page.locator('app-atm-list atm-row b');

async function open(page: Page): Promise<void> {
  await page.getByRole('tab', { name: 'Еще...' }).click();
  await page.getByRole('button', { name: 'Отделения и банкоматы' }).click();
}

test('without a map the offices are a list that begins with the company’s own one', async ({ page, bank }) => {
  // Only one request fails, so the press on "Повторить" gets the list.
  bank.faults = [{ match: 'service=atms', times: 1, status: 500 }];
  await signInFor(page, bank, 'ООО «Орлов и партнёры»');
  await open(page);
  await expect(page.getByText('Не удалось загрузить список отделений')).toBeVisible();
  await press(page, 'Повторить');
  await expect(rows(page)).toHaveCount(10);
  await expect(rows(page).first()).toHaveText('Филиал «Северо-Западный»');

  await press(page, 'Услуги');
  await page.getByLabel('Валютный контроль').check();
  await press(page, 'Подтвердить');
  await expect(rows(page)).toHaveCount(4);
  await press(page, 'Услуги');
  // These two changes are dropped by leaving without confirming. The page opened again must show
  // the last confirmed choice, not the abandoned one.
  await page.getByLabel('Обмен банкнот').check();
  await page.getByLabel('Валютный контроль').uncheck();
  await press(page, 'Назад');
  await expect(page.getByText('Вы уверены? Изменения будут не сохранены.')).toBeVisible();
  await press(page, 'Да');
  await press(page, 'Услуги');
  await expect(page.getByLabel('Валютный контроль')).toBeChecked();
  await expect(page.getByLabel('Обмен банкнот')).not.toBeChecked();
  await press(page, 'Подтвердить');

  await page.getByText('Филиал «Казанский»').click();
  const details = page.locator('atms-offices-details');
  await expect(details.getByRole('listitem').filter({ hasText: 'Валютный контроль' })).toBeVisible();
  await details.getByRole('button', { name: 'Назад' }).click();
  // Still four rows and not ten: the filter outlives a visit to an office's page.
  await expect(rows(page)).toHaveCount(4);

  // The filters add up, and none of the four offices with currency control is open around the
  // clock.
  await press(page, 'Круглосуточно');
  await expect(page.getByText('К сожалению, ничего не найдено.')).toBeVisible();
  await press(page, 'Изменить услуги');
  await press(page, 'Сбросить');
  // The reset clears the services only. One row instead of ten shows that the round-the-clock
  // filter is still on.
  await expect(rows(page)).toHaveText(['Офис «Домодедово» в здании аэровокзала']);
  await press(page, 'Банкоматы');
  await page.getByRole('searchbox').fill('вокзал');
  await expect(page.getByText('Комсомольская площадь')).toBeVisible();
  await expect(rows(page)).toHaveCount(1);
});

test('a user who allows the position sees the nearest office first', async ({ context, page }) => {
  await context.grantPermissions(['geolocation']);
  // The point lies about 160 metres from the expected office, which the distance in the first row
  // confirms.
  await context.setGeolocation({ latitude: 55.7397, longitude: 37.6538 });
  await signIn(page);
  await open(page);
  await expect(rows(page).first()).toHaveText('Офис «Таганский»');
  await expect(page.locator('atm-row').first()).toContainText('160 м');
});

test('after a switch the other company sees its own office, and no open page of the former one', async ({ page, bank }) => {
  const changeCompany = async (name: string) => {
    await page.getByRole('tab', { name: 'Главная' }).click();
    await page.locator('kw-user-info').getByRole('button').click();
    await page.locator('account-select').getByText(name).click();
    // This waits until the new company is marked as current, so the next steps don't run under the
    // former one.
    await expect(page.locator('account-select [aria-current=true]')).toHaveText(name);
  };
  await signInFor(page, bank, 'ООО «Орлов и партнёры»');
  await open(page);
  await expect(rows(page).first()).toHaveText('Филиал «Северо-Западный»');
  // The services page is left open on purpose of the check: after the switch, the section must
  // begin with the list again.
  await press(page, 'Услуги');
  await changeCompany('ИП Орлов М. А.');
  await open(page);
  await expect(rows(page).first()).toHaveText('Головной офис');
});

test('the map shows the offices, and the list begins with the nearest one', async ({ page }) => {
  // The position reaches the app only when "locate" is pressed, so the map first stands at the
  // default centre checked below.
  await serveMaps(page, { position: [55.79, 49.11] });
  await signIn(page);
  await open(page);
  const map = page.locator('atm-map .map');
  await expect(map).toHaveAttribute('data-center', '55.7256,37.6247');
  // The pattern leaves out the stub's extra "cluster" button, so the count is that of the
  // placemarks alone.
  await expect(page.getByLabel(/^placemark/)).toHaveCount(15);

  // Without the exact match, a label such as "placemark 30" would fit as well.
  await page.getByLabel('placemark 3', { exact: true }).click();
  await expect(page.getByRole('dialog').getByText('Филиал «Казанский»')).toBeVisible();
  await page.getByRole('dialog').getByRole('button', { name: 'Закрыть' }).click();
  await page.getByLabel('locate').click();
  await expect(map).toHaveAttribute('data-center', '55.79,49.11');

  await press(page, 'Списком');
  await expect(rows(page).first()).toHaveText('Филиал «Казанский»');
  await press(page, 'Банкоматы');
  await expect(rows(page).first()).toBeVisible();
  await expect(page.locator('app-atm-list').getByText('ул. Баумана, д. 51')).toBeVisible();
  await page.getByRole('button', { name: 'Показать на карте' }).last().click();
  // The centre was last set to the user's position, so any other value proves that the press moved
  // the map.
  await expect(map).not.toHaveAttribute('data-center', '55.79,49.11');
});
