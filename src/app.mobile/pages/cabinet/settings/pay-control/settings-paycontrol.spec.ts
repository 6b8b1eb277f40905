/*
 * Tests the class without its template: the component is built by hand from stubs, and its
 * lifecycle hooks are called in the order in which the platform would call them. The stubs answer
 * synchronously, so the first reading is over when `open` returns. Fake timers then let a test run
 * through the whole poll, and the calls of `readList` count the readings.
 */
import { Observable, of, tap, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { HistoryService } from 'corvane/history/history.service';
import { PaycontrolCertInfoModel } from 'corvane/pay-control/paycontrol-cert-info.model';
import { CertificateModel } from 'corvane/security/crypto/certificate.model';
import { CryptoLibService } from 'corvane/security/crypto/crypto-lib.service';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { PayControlService } from './pay-control.service';
import { SettingsPaycontrolComponent } from './settings-paycontrol.component';

describe('the PayControl settings', () => {
  let types: string[];
  let claims: string[];
  let page: SettingsPaycontrolComponent;
  // The id of a certificate is its place in `types`, so a test can tell which one was chosen.
  const readList = vi.fn(() =>
    of(types.map((CryptoTypeCode, index) => Object.assign(new CertificateModel(), { Id: String(index), CryptoTypeCode }))),
  );
  const readClaims = vi.fn(() => of(claims.map((Status) => ({ Status: { Status } }))));
  // Returns the requested id within the model, which makes the choice visible through
  // `PayControl`.
  const getPayControlCertInfo = vi.fn((payControlUserId: string) => of(new PaycontrolCertInfoModel({ payControlUserId })));
  const requestPayControl = vi.fn((_kind: string): Observable<string> => of('5'));
  let outcome: DocumentOutcome;
  // Calls the callback with the current `outcome` as soon as the component subscribes, as if the
  // user had answered at once.
  const signAndShow = vi.fn((_claim: object, _delete: boolean, onEnd: (outcome: DocumentOutcome) => void) => of(outcome).pipe(tap(onEnd)));
  const showError = vi.fn();

  const open = () => {
    page = new SettingsPaycontrolComponent(
      { getCryptoServicesList: readList } as unknown as CryptoLibService,
      { getPayControlCertInfo, requestPayControl } as unknown as PayControlService,
      { getDocuments: readClaims } as unknown as HistoryService,
      { signAndShow } as unknown as DocumentEndingService,
      { getEmployee: () => of({ PhoneMasked: '+7' }) } as unknown as UserCorporateService,
      { showError } as unknown as IModalService,
    );
    page.ngOnInit();
    page.ionViewWillEnter();
    // Drops the calls of the first reading, so the counts in the tests cover only what happens
    // after opening.
    vi.clearAllMocks();
  };

  beforeEach(() => {
    // Has to come before the poll starts, or its timer would run on the real clock.
    vi.useFakeTimers();
    types = [];
    claims = [];
    outcome = 'sent';
  });
  afterEach(() => {
    page.ionViewWillLeave();
    // Stops a poll that a test has left running.
    page.ngOnDestroy();
    vi.useRealTimers();
  });

  it('shows the first certificate of either version', () => {
    types = ['INPUT_CODE', 'PAYCONTROL_5.X', 'PAYCONTROL'];
    open();
    // Index 0 has another type and is skipped; index 1 wins over index 2 because it comes first.
    expect([page.PayControl?.PayControlUserId, page.Loading]).toEqual(['1', false]);
  });

  it.each([
    [[], true],
    [['end', 'rejected'], true],
    [['end', 'in_progress'], false],
  ])('after the claims %j offers to connect: %s', (earlier, offered) => {
    // Set before `open`, since the claims are read during the first entry.
    claims = earlier;
    open();
    expect(page.showPayControlOn).toBe(offered);
  });

  it('connects by a signed claim and reads the certificate 9 times, 8 seconds apart', () => {
    open();
    page.requestPayControl('on');
    expect(requestPayControl).toHaveBeenCalledWith('paycontrol_on');
    expect(signAndShow).toHaveBeenCalledWith(
      expect.objectContaining({ DocModule: 'rozuvoz', DocType: 'request_paycontrol_on', Id: '5' }),
      true,
      expect.any(Function),
    );

    // Ticks at 8 and 16 seconds give two readings.
    vi.advanceTimersByTime(16_000);
    expect(readList).toHaveBeenCalledTimes(2);
    // Renewing replaces the running poll. Had the first series gone on as well, its 7 remaining
    // readings would be added to the 9 new ones.
    page.requestPayControl('renew');
    vi.advanceTimersByTime(300_000);
    expect(readList).toHaveBeenCalledTimes(2 + 9);
    // While the bank works on the claim, the earlier ones don't bring the button back.
    expect([page.showPayControlOn, readClaims.mock.calls.length]).toEqual([false, 0]);
  });

  it('goes on offering to connect when the user cancels the signature', () => {
    open();
    outcome = 'cancelled';
    page.requestPayControl('on');
    vi.advanceTimersByTime(100_000);
    // The offer made on opening remains, and no poll has started, so the list isn't read again.
    expect([page.showPayControlOn, readList.mock.calls.length]).toEqual([true, 0]);
  });

  it('reads nothing again after a claim that failed', () => {
    open();
    // The claim isn't created, so nothing is signed and the callback that starts the poll is never
    // called.
    requestPayControl.mockReturnValueOnce(throwError(() => ErrorModel.create('Отказ')));
    page.requestPayControl('off');
    vi.advanceTimersByTime(100_000);
    expect([showError.mock.calls.length, readList.mock.calls.length]).toEqual([1, 0]);
  });
});
