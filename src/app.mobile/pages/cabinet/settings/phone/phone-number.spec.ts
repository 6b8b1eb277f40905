/*
 * Checks the course of a phone number change in PhoneNumberBaseComponent, from the first question
 * to the signed claim. The component is created by hand with its real form models, while its
 * services are stubs. A test fills `answers` with the bank's replies in the order of the requests,
 * drives the page through its public methods and then checks its fields and the recorded calls.
 * The stubs reply synchronously, so the tests needn't wait.
 */
import { Router } from '@angular/router';
import { EMPTY, Observable, of, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { CertificateModel } from 'corvane/security/crypto/certificate.model';
import { CryptoLibService } from 'corvane/security/crypto/crypto-lib.service';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { PendingClaimService } from '../pending-claim.service';
import { ChangePhoneFormViewModel } from './change-phone-form.view-model';
import { PhoneNumberBaseComponent } from './phone-number-base.component';

type Answer = OperationFunctionResultModel<object>;

const success = (result: object): Answer => new OperationFunctionResultModel<object>().result(result);
/**
 * Puts details such as LeftAttemptsTemp on the error itself, where the component reads them.
 */
const decline = (text: string, fields = {}): Answer =>
  new OperationFunctionResultModel<object>().error(Object.assign(ErrorModel.create(text), fields));
const certificate = (CryptoTypeCode: string, Status: string) =>
  Object.assign(new CertificateModel(), { CryptoTypeCode, Status, HexSerial: `${CryptoTypeCode}-1`, SubjectName: 'Анна' });

describe('the change of the phone number', () => {
  let answers: (Answer | ErrorModel)[];
  let certificates: CertificateModel[] | null;
  let codes: string[];
  let page: PhoneNumberBaseComponent;
  const logout = vi.fn();
  const navigate = vi.fn();
  const sign = vi.fn<(claim: object) => Observable<void>>();

  // Requests for a code and confirmations take from the same queue. An ErrorModel in it makes the
  // request itself fail, while the result of decline arrives as a normal response that carries an
  // error.
  const next = () => {
    const answer = answers.shift();
    return answer instanceof ErrorModel ? throwError(() => answer) : of(answer);
  };
  // Needs an open code form: without one the code is dropped and submitForm requests a code
  // instead.
  const enterCode = (code: string) => {
    page.model.SecurityForm?.setFormValue('Code', code);
    page.submitForm();
  };

  beforeEach(() => {
    vi.clearAllMocks();
    // Set again before each test, as one of them replaces it with EMPTY and clearing the mocks
    // keeps that return value.
    sign.mockReturnValue(of(undefined));
    codes = [];
    // Read when the page requests the list, so a test can still replace it after this setup.
    certificates = [];
    const user = {
      getEmployee: () => of({ PhoneMasked: '+7 (916) ***-**-01' }),
      changeNumber: next,
      confirmNumber: ({ Id, SecurityForm }: ChangePhoneFormViewModel) => {
        // Recorded at the moment of the request, since the page clears a used code once the next
        // one is expected.
        codes.push(`${Id}:${SecurityForm?.toModel().Input}`);
        return next();
      },
      logout,
    };
    page = new PhoneNumberBaseComponent(
      user as unknown as UserCorporateService,
      { getCryptoServicesList: () => of(certificates) } as unknown as CryptoLibService,
      { sign } as unknown as PendingClaimService,
      { closeAll: async () => {}, showError: vi.fn() } as unknown as IModalService,
      { navigate } as unknown as Router,
    );
    page.ngOnInit();
  });

  it('takes a code from the new number and one from the current, and ends in one signed claim', () => {
    page.setAccessOldPhone(true);
    page.model.setFormValue('NewPhone', '79165550000');
    const wireForm = { accessOldPhone: 1, newPhone: '79165550000', oldPhone: '+7 (916) ***-**-01' };
    expect(page.model.toModel().toDto()).toEqual(wireForm);

    // The first answer opens the code form and gives the request the id 7. The second asks for a
    // code from the current number, and the third brings the claim, which has its own id 8.
    answers = [
      success({ id: '7', status: 'authorization_code' }),
      success({ status: 'authorization_code' }),
      success({ status: 'new', docModule: 'rozuvoz', docType: 'change_number', id: '8' }),
    ];
    page.submitForm();
    expect(page.promptText).toContain('на новый номер');
    enterCode('111');
    expect([page.promptText, page.isNewPhoneConfirmed]).toEqual([expect.stringContaining('на текущий номер'), true]);
    enterCode('222');
    expect(codes).toEqual(['7:111', '7:222']);
    expect(sign).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ DocType: 'change_number', Id: '8' }));
    expect(navigate).toHaveBeenCalledWith(['/cabinet/documents'], { queryParams: { selectedTab: 'claims' } });
  });

  it('stays when the user cancels the signature', () => {
    // EMPTY completes without a value, so the callback that navigates away doesn't run.
    sign.mockReturnValue(EMPTY);
    answers = [success({ id: '7', status: 'new' }), success({ status: 'new', docModule: 'rozuvoz', docType: 'change_number', id: '8' })];
    page.submitForm();
    enterCode('111');
    expect(navigate).not.toHaveBeenCalled();
  });

  // Null and an empty list differ: without a list the page assumes signing by SMS and shows the
  // alert, while an empty list holds no new SMS certificate, so the form opens.
  it.each([
    ['an SMS certificate that is new', [certificate('PAYCONTROL', 'active'), certificate('INPUT_CODE', 'new')], true],
    ['no list of certificates', null, true],
    ['an SMS certificate in use', [certificate('INPUT_CODE', 'active')], false],
    ['no certificate', [], false],
  ])('sends a user who has lost the number and has %s to an office: %#', (_, held, toOffice) => {
    certificates = held;
    page.setAccessOldPhone(false);
    expect([page.showAlert, page.showChangingPhoneNumber]).toEqual([toOffice, !toOffice]);
  });

  // The first three words of the name are used: the fourth, "оглы", is left out, and a name of two
  // words has no lastname.
  it.each([
    ['Кравцова Анна Сергеевна оглы', { firstname: 'Кравцова', secondname: 'Анна', lastname: 'Сергеевна' }],
    ['Кравцова Анна', { firstname: 'Кравцова', secondname: 'Анна' }],
  ])('sends %s in place of the code to the lost number', (name, parts) => {
    page.setAccessOldPhone(false);
    expect(page.model.Form.valid).toBe(false);
    page.model.setFormValue('NewPhone', '79165550000');
    page.model.setFormValue('FullName', name);
    page.model.setFormValue('DocNum', '4510 123456');
    page.model.setFormValue('SecretWord', 'си рень');
    expect(page.model.getFormValue('SecretWord')).toBe('СИРЕНЬ');
    expect(page.model.Form.valid).toBe(true);
    const dto = JSON.parse(JSON.stringify(page.model.toModel().toDto())) as object;
    expect(dto).toEqual({
      accessOldPhone: 2,
      newPhone: '79165550000',
      oldPhone: '+7 (916) ***-**-01',
      docnum: '4510 123456',
      secretWord: 'СИРЕНЬ',
      ...parts,
    });
  });

  // The text '2' is parsed to 2, and 0 ends in a logout. Null and a missing number both give NaN,
  // which is stored as undefined and doesn't pass the check for 0 or less.
  it.each([
    [decline('Неверный код', { LeftAttemptsTemp: '2' }), 2, 0],
    [decline('Неверный код', { LeftAttemptsTemp: 0 }), 0, 1],
    [decline('Неверный код', { LeftAttemptsTemp: null }), undefined, 0],
    [ErrorModel.create('Неверный код'), undefined, 0],
  ])('after the refusal %# leaves %s attempts and logs out %i times', (refusal, left, logouts) => {
    answers = [success({ id: '7', status: 'new' }), refusal];
    page.submitForm();
    enterCode('111');
    expect([page.errorText, page.model.SecurityForm?.AttemptsCount]).toEqual(['Неверный код', left]);
    expect(logout).toHaveBeenCalledTimes(logouts);
  });

  // An empty text is replaced with the general one, and the number in ErrorMessage isn't shown.
  it.each([
    ['Повторите через 5 минут', 'Повторите через 5 минут'],
    ['', 'Неизвестная ошибка'],
  ])('asks for no code while the bank refuses the change with the text "%s"', (text, shown) => {
    answers = [decline(text, { ErrorMessage: 300 })];
    page.submitForm();
    expect([page.errorText, page.model.SecurityForm, page.showTransactionConfirmation]).toEqual([shown, undefined, false]);
  });
});
