import { asapScheduler, defer, observeOn, of, Subject } from 'rxjs';

import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { CameraAccessDenied } from 'corvane/payment-order/qr/qr-scanner.service';
import { pageAddresses } from '../../page-addresses';
import { QrScannerPage } from './qr-scanner.page';

const tax = 'ST00012|PersonalAcc=03100643000000017300|DrawerStatus=01|Sum=100';
const faster = 'https://qr.nspk.ru/AD10?type=02';

/** Opens the scanner in an app that has only these pages, and records what happens. */
function open(pages: string[]) {
  const happened: string[] = [];
  const pauses = { pause: new Subject<void>(), resume: new Subject<void>() };
  const pin = { isOpen: false, entered: new Subject<void>() };
  // The state of the PIN is read on subscription, which the page reaches only after its delay, not
  // at the moment of the return.
  const afterPin = () => defer(() => (pin.isOpen ? pin.entered : of(undefined)));
  // Refuses each time, so the number of these records equals the number of attempts.
  const prepare = async () => {
    happened.push('asks for the camera');
    throw new CameraAccessDenied();
  };
  const createAlert = async ({ message }: { message: string }) => ({
    present: async () => void happened.push(message),
    dismiss: async () => true,
  });
  const page = new QrScannerPage(
    { prepare, stop: () => undefined } as never,
    { instant: (text: string) => text } as never,
    { create: createAlert } as never,
    { setDocumentModel: ({ CorrType }: { CorrType: ContragentTypes }) => happened.push(`carries ${ContragentTypes[CorrType]}`) } as never,
    { createPaymentFromQr: () => happened.push('opens the form') } as never,
    { navigate: async (route: string[]) => void happened.push(route.join('/')) } as never,
    {} as never,
    { has: async (address: string) => pages.some((known) => address.startsWith(known)) } as never,
    pauses as never,
    { afterPin } as never,
  );
  return { page, happened, pauses, pin };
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

// Both rows start with one refused attempt. In the first, the pause marks the camera as
// unauthorized, so the PIN brings a second attempt; in the second, choosePicture clears the
// refusal and the count stays at 1.
it.each([
  ['the settings', 2, () => undefined],
  ['the picker of pictures', 1, (page: QrScannerPage) => page.choosePicture({ click: () => undefined })],
])('after a refusal and a visit to %s has asked for the camera %i times, but not over the PIN', async (_, times, act) => {
  const { page, happened, pauses, pin } = open([]);
  const count = () => happened.filter((deed) => deed === 'asks for the camera').length;
  // Nothing fills the view query here. Without this object, reading nativeElement would throw
  // before prepare is called, and no refusal would be recorded.
  Object.assign(page, { _screen: {} });
  page.ionViewWillEnter();
  await vi.waitFor(() => expect(happened).toContain('Необходимо разрешение на использование камеры'));
  act(page);
  pauses.pause.next();
  // The PIN opens a moment after the user's return.
  pauses.resume.pipe(observeOn(asapScheduler)).subscribe(() => (pin.isOpen = true));
  pauses.resume.next();
  // Gives the page's zero delay time to pass after the PIN has opened, so the next line proves
  // that the page is waiting.
  await new Promise((resolve) => setTimeout(resolve, 10));
  expect(count()).toBe(1);
  pin.entered.next();
  expect(count()).toBe(times);
});
