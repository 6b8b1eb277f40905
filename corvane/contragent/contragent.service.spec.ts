/*
 * Runs the service against a local bank that keeps its state, so the tests can check what the
 * directory holds after a change and not only what was sent. Each test gets a new sign-in, store
 * and service, while the dialogs are stubs whose error messages are recorded in `showError`. The
 * tests go from reading and caching through failed and repeated writes to the adding of payees and
 * the reliability check. Expected counts are taken relative to a first reading of the directory
 * where a test changes its length.
 */
import { firstValueFrom, lastValueFrom, switchMap, throwError } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { LocalBank } from 'corvane/core/http-requests/local-bank.testing';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DataService } from 'corvane/core/storage/data.service';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { ContragentAvailableActionsService } from './contragent-available-actions.service';
import { ContragentRequisitesModel } from './contragent-requisites.model';
import { ContragentTypes } from './contragent-types.enum';
import { ContragentService } from './contragent.service';
import { CorrDirectionModel } from './corr-direction.model';
import { RequestSourceComponent } from './request-source-component.enum';

const page = { number: 0, size: 5 };
/**
 * Builds a real model from a few fields, so that the others stay undefined as in a payment that
 * lacks them.
 */
const payee = (fields: Partial<ContragentRequisitesModel>) => Object.assign(new ContragentRequisitesModel(), fields);

describe('ContragentService', () => {
  let bank: LocalBank;
  let request: AuthorizedRequestService;
  let service: ContragentService;
  const showError = vi.fn();

  // Compares the end of the address, so "contragent" doesn't count the requests to
  // "contragent/list" or "contragent/top".
  const countRequests = async (path: string) =>
    (await bank.sandbox<{ url: string }[]>('log')).filter(({ url }) => url.endsWith(path)).length;

  beforeAll(async () => (bank = await LocalBank.start()));
  afterAll(() => bank.stop());

  // A new `DataService` starts with no stored lists; with a shared one, a test could be answered
  // from an earlier test's reading. The empty object takes the place of the user service, which
  // only `getPersonalInformation` uses, and no test calls that.
  beforeEach(async () => {
    showError.mockClear();
    request = await bank.signIn();
    const modals = { showError, showSuccess: () => undefined } as Partial<IModalService> as IModalService;
    service = new ContragentService(
      request,
      new DataService(new GlobalEventService()),
      new ContragentAvailableActionsService(),
      modals,
      {} as never,
    );
  });

  it('reads each list once, and again after a change', async () => {
    // Returns the length of the full list and of the first page, the two lists that are stored
    // separately.
    const read = async () => {
      const all = await firstValueFrom(service.getCorrespondentList());
      const { documents = [] } = await firstValueFrom(service.getContragentsPageableWithStatements({ page }));
      return [all.length, documents.length];
    };
    const [count] = await read();
    expect(await read()).toEqual([count, 5]);
    // Both lists have been read twice by now, so one request each proves that the second reading
    // came from the store.
    expect([await countRequests('contragent'), await countRequests('contragent/list')]).toEqual([1, 1]);

    const [known] = await firstValueFrom(service.getCorrespondentList());
    const { IsSuccess } = await firstValueFrom(service.edit({ ...known.toDto(), status: 'delete' }));
    // The full list loses one entry. The bank still fills the page with five, of which the service
    // drops the deleted one, leaving four.
    expect([IsSuccess, ...(await read())]).toEqual([true, count - 1, 4]);
    // The bank goes on listing it.
    expect(await firstValueFrom(service.getById(known.Id))).toMatchObject({ Status: 'delete' });
    // An id that matches nothing gives an answer without entries, for which the service throws its
    // own error.
    await expect(firstValueFrom(service.getById('1'))).rejects.toMatchObject({ ErrorText: 'Контрагент не найден' });
  });

  it('reads the list of the most frequent payees again after a failure', async () => {
    await bank.sandbox('faults', { match: 'contragent/top', status: 500 });
    await expect(firstValueFrom(service.getTopContragentList())).rejects.toBeDefined();
    await firstValueFrom(service.getTopContragentList());
    // Two requests mean that the failed reading wasn't stored as the answer for the next call.
    expect(await countRequests('contragent/top')).toBe(2);
  });

  it('reports an account that the bank refuses', async () => {
    const [known] = await firstValueFrom(service.getCorrespondentList());
    // The check digit of this number doesn't fit the bank with this BIC.
    const wrong = new CorrDirectionModel({ accNumber: '40702810500000000001', bankBik: '044525417' });
    await expect(firstValueFrom(service.editAccounts(known.Id, [wrong]))).rejects.toMatchObject({
      ErrorText: 'Ключ счёта не соответствует БИК банка',
    });
    // The same account again, but here the call must complete normally: `saveAccount` turns the
    // failure into a message, whereas `editAccounts` above passes it on.
    await firstValueFrom(service.saveAccount(known, wrong));
    expect(showError).toHaveBeenCalledWith('Не удалось сохранить счет');
  });

  it('adds an account and deletes a counterparty once, although the answer was lost', async () => {
    // Lets the next request reach the bank and replaces its answer by an error, so the change is
    // made although the caller sees a failure. Later requests behave normally.
    const loseNextAnswer = () => {
      // Bound before the spy is set, as calling `request.post` inside the replacement would go
      // through the spy.
      const post = request.post.bind(request);
      vi.spyOn(request, 'post').mockImplementationOnce((...args) =>
        post(...args).pipe(switchMap(() => throwError(() => new ErrorModel()))),
      );
    };
    const [known] = await firstValueFrom(service.getCorrespondentList());
    const account = new CorrDirectionModel({ accNumber: '40702810000000004321', bankBik: '044525417' });
    loseNextAnswer();
    await expect(firstValueFrom(service.editAccounts(known.Id, [account]))).rejects.toThrow();
    // The account gives an equal record, so this counts as a repetition of the lost request and
    // not as a second account.
    await firstValueFrom(service.editAccounts(known.Id, [account]));
    // One more than before; two more would mean that the repetition was carried out as well.
    expect((await firstValueFrom(service.getById(known.Id))).Accounts).toHaveLength(known.Accounts.length + 1);

    const deletion = { ...known.toDto(), status: 'delete' as const };
    loseNextAnswer();
    await expect(firstValueFrom(service.edit(deletion))).rejects.toThrow();
    // The repetition has to report success although the counterparty is already deleted at the
    // bank.
    expect(await firstValueFrom(service.edit(deletion))).toMatchObject({ IsSuccess: true });
  });

  it('changes the bank of an account', async () => {
    const [company] = await firstValueFrom(service.getCorrespondentList());
    const [former, other] = company.Accounts;
    // The check digit of this number fits both banks.
    await firstValueFrom(service.changeCorrBankBik(company, former, '044030741'));
    const { Accounts } = await firstValueFrom(service.getById(company.Id));
    // The account with the new BIC comes last because it is added as a new one, while the former
    // entry is deleted. The number is the same in both.
    expect(Accounts.map(({ CorrAccNumber, CorrBankBik }) => [CorrAccNumber, CorrBankBik])).toEqual([
      [other.CorrAccNumber, other.CorrBankBik],
      [former.CorrAccNumber, '044030741'],
    ]);
  });

  it('offers no account that the company has deleted, though the bank goes on listing it', async () => {
    const [company] = await firstValueFrom(service.getCorrespondentList());
    const [first, ...others] = company.Accounts;
    // The mark is set on the model itself and reaches the bank through its `toDto`.
    await firstValueFrom(service.editAccounts(company.Id, [Object.assign(first, { Deleted: true })]));
    const { Accounts } = await firstValueFrom(service.getById(company.Id));
    expect(Accounts.map(({ Id }) => Id)).toEqual(others.map(({ Id }) => Id));
  });

  // With an empty INN the service can't compare INNs and has to recognise the payee by name and
  // account together.
  const person = { Fullname: 'Романова Дарья Сергеевна', Inn: '' };
  const personAccount = '40817810300000004411';
  // The columns are the case, the payee's requisites, the account number, the BIC, how many
  // entries the directory gains, and the resulting type. The namesake has the known person's name
  // but another account, so one entry is added. The tax office becomes `NALOG` because its KBK is
  // given and doesn't begin with "153".
  it.each<[string, Partial<ContragentRequisitesModel>, string, string, number, ContragentTypes]>([
    ['a known company', { Inn: '7704312506', Kpp: '770401001' }, '40702810500000001200', '044525998', 0, ContragentTypes.UL],
    ['a known person without an INN', person, personAccount, '044525417', 0, ContragentTypes.FL],
    [
      'an organisation from abroad',
      { Fullname: 'Nord LLC', Inn: '12345', Kpp: '770401001' },
      '40807810300000012345',
      '044525417',
      1,
      ContragentTypes.UL,
    ],
    ['a namesake with another account', person, '40817810600000004412', '044525417', 1, ContragentTypes.FL],
    [
      'a tax office',
      { Fullname: 'ИФНС', Inn: '7704341271', Kpp: '770401001', Kbk: '18201061201010000510' },
      '03100643000000018500',
      '017003983',
      1,
      ContragentTypes.NALOG,
    ],
  ])('adds %s to the directory once', async (_, requisites, CorrAccNumber, CorrBankBik, added, kind) => {
    const { length } = await firstValueFrom(service.getCorrespondentList());
    const pay = () => lastValueFrom(service.createContragentIfNotExist(payee(requisites), { CorrAccNumber, CorrBankBik }));
    const first = await pay();
    const second = await pay();
    const now = await firstValueFrom(service.getCorrespondentList());
    // The second payment must find the entry that the first one found or made. The type is taken
    // from the second result, as that one comes from the directory and shows what was stored.
    expect([now.length - length, second?.Id, second?.CorrType]).toEqual([added, first?.Id, kind]);
  });

  // The values are INN, KPP and account; null stands for a screen without that field. An absent
  // field is sent as "0" where the screen can do without it, as the person's KPP. The invoice
  // needs a KPP, so its absence empties all three requisites.
  it.each<[string, RequestSourceComponent, (string | null)[], object]>([
    [
      'a company',
      RequestSourceComponent.ContragentEdit,
      ['7704312506', '770401001', '407'],
      { inn: '7704312506', kpp: '770401001', accNumber: '407' },
    ],
    ['a person', RequestSourceComponent.ContragentEdit, ['771604512007', null, '408'], { inn: '771604512007', kpp: '0', accNumber: '408' }],
    [
      'an invoice',
      RequestSourceComponent.InvoiceForm,
      ['7704312506', '770401001', null],
      { inn: '7704312506', kpp: '770401001', accNumber: '0' },
    ],
    ['an invoice without a KPP', RequestSourceComponent.InvoiceForm, ['7704312506', null, null], { inn: null, kpp: null, accNumber: null }],
    ['half a payee', RequestSourceComponent.TransferPaymentForm, ['', '770401001', '407'], { inn: null, kpp: null, accNumber: null }],
  ])('sends the requisites that the check of %s needs', (_, source, values, expected) => {
    // `required` makes the empty INN of the last case invalid, so it counts as not given.
    const [inn, kpp, account] = values.map((value, index) =>
      value === null ? null : new TextFormControlViewModel(String(index), value, { required: true }),
    );
    expect(service.preparedValue(source, inn, kpp, account)).toEqual(expected);
  });

  it('returns the bank’s warning against a payee', async () => {
    const check = (inn: string) => {
      const [innControl, account] = [inn, '40702810500000001200'].map((value) => new TextFormControlViewModel('', value));
      return firstValueFrom(service.checkContragentRatingInZSK(RequestSourceComponent.ContragentEdit, innControl, null, account));
    };
    // Both checks succeeded and differ in the verdict in `Data`. A bare false, as after the fault
    // below, means that there is no verdict.
    expect([await check('7704312506'), await check('7704324830')]).toMatchObject([{ Data: true }, { Data: false }]);
    await bank.sandbox('faults', { match: 'rating/zsk', status: 500 });
    expect(await check('7704312506')).toBe(false);
    // Only the failed check shows a message; the negative verdict before it doesn't.
    expect(showError).toHaveBeenCalledTimes(1);
  });
});
