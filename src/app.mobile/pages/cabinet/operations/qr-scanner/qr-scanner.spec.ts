import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { pageAddresses } from '../../page-addresses';
import { QrScannerPage } from './qr-scanner.page';

const tax = 'ST00012|PersonalAcc=03100643000000017300|DrawerStatus=01|Sum=100';
const faster = 'https://qr.nspk.ru/AD10?type=02';

/** Opens the scanner in an app that has only these pages, and records what happens. */
function open(pages: string[]) {
  const happened: string[] = [];
  const page = new QrScannerPage(
    { stop: () => undefined } as never,
    { instant: (text: string) => text } as never,
    { create: async ({ message }: { message: string }) => ({ present: async () => void happened.push(message) }) } as never,
    { setDocumentModel: ({ CorrType }: { CorrType: ContragentTypes }) => happened.push(`carries ${ContragentTypes[CorrType]}`) } as never,
    { createPaymentFromQr: () => happened.push('opens the form') } as never,
    { navigate: async (route: string[]) => void happened.push(route.join('/')) } as never,
    {} as never,
    { has: async (address: string) => pages.some((known) => address.startsWith(known)) } as never,
    {} as never,
  );
  return { page, happened };
}

it.each([
  ['a tax', tax, [pageAddresses.budgetPayment], ['carries NALOG', 'opens the form']],
  ['a tax without a form for it', tax, [], ['По этому QR-коду пока нельзя заплатить в приложении']],
  ['a faster payment', faster, [pageAddresses.fasterPayment], ['/cabinet/sbp/payment/AD10']],
  ['a faster payment without its page', faster, [], ['По этому QR-коду пока нельзя заплатить в приложении']],
  ['something else', 'hello', [], ['Некорректный QR-код']],
  ['nothing', '', [], []],
])('the code of %s opens only a page that exists', async (_, text, pages, expected) => {
  const { page, happened } = open(pages);
  await page.processQrCode(text);
  expect(happened).toEqual(expected);
});
