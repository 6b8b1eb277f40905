/*
 * Tests the phone and e-mail pages as plain objects, without rendering their templates. open()
 * builds a page on stubbed services and starts it, and both write operations reply with whatever
 * the variable answer holds at that moment. A test therefore sets answer before each submit() or
 * submitCode(). The replies come synchronously, so the result can be checked on the next line.
 */
import { FormBuilder } from '@angular/forms';
import { Router } from '@angular/router';
import { of } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { SignatureTypeEnum } from 'corvane/user/models/signature-type.enum';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { EmailChangeComponent } from './email-change.component';
import { PhoneChangeComponent } from './phone-change.component';

type Answer = OperationFunctionResultModel<object>;

const success = (result: object): Answer => new OperationFunctionResultModel<object>().result(result);
const decline = (text: string, LeftAttempts?: string): Answer =>
  new OperationFunctionResultModel<object>().error(Object.assign(ErrorModel.create(text), { LeftAttempts }));

describe("the change of the organisation's contacts", () => {
  let answer: Answer;
  // answer is read when the mock is called, not when it is created, so one test can go from a
  // refusal to a success.
  const post = vi.fn((_body: object) => of(answer));
  const confirm = vi.fn((_id: number, _code: string) => of(answer));

  // The stubs emit once and complete, as the page's forkJoin needs, so the flags are expected to
  // be set when open() returns.
  const open = (type: typeof PhoneChangeComponent, SignCode?: string, SignatureTypeName?: string) => {
    const user = {
      getOrganization: () => of({}),
      getEmployee: () => of({ SignCode, SignatureTypeName }),
      postChangeContactRko: post,
      putConfirmChangeContactRko: confirm,
    };
    const page = new type(user as unknown as UserCorporateService, new FormBuilder(), { navigate: vi.fn() } as unknown as Router);
    page.ngOnInit();
    return page;
  };

  // This clears the recorded calls only. answer keeps its last value, so a test that sends
  // something has to set its own.
  beforeEach(() => void vi.clearAllMocks());

  // The third row separates the two flags: someone who signs alone, but by order, only creates the
  // claim, yet needs nobody else. Without any employee data both flags stay true.
  it.each([
    ['VLM_CHARTER_SIGN', SignatureTypeEnum.Single, false, false],
    ['VLM_ORDER_SIGN', SignatureTypeEnum.Second, true, true],
    ['VLM_ORDER_SIGN', SignatureTypeEnum.Single, true, false],
    [undefined, undefined, true, true],
  ])('with the sign code %s and the signature "%s" is only created: %s; needs others: %s', (code, signature, isPartial, needsOthers) => {
    expect(open(EmailChangeComponent, code, signature)).toMatchObject({ isPartialSign: isPartial, needsOthers });
  });

  // The last part of the domain may have four characters, as in "info", but not five, as in
  // "store".
  it.each([
    ['a.b-c_d@mail.firm.ru', true],
    ['a@firm.info', true],
    ['', false],
    ['a@firm', false],
    ['a@firm.store', false],
    ['анна@firm.ru', false],
  ])('takes the address "%s": %s', (email, valid) => {
    const page = open(EmailChangeComponent);
    page.form.setValue({ email });
    expect(page.form.valid).toBe(valid);
  });

  it('asks for the code only once the bank has the request, and again after a wrong one', () => {
    const page = open(EmailChangeComponent, 'VLM_CHARTER_SIGN');
    page.form.setValue({ email: 'a@firm.ru' });
    answer = decline('Слишком часто');
    page.submit();
    expect([page.showModal, page.alertText]).toEqual([false, 'Слишком часто']);

    // The id comes as text here, and the page turns it into a number: the calls below expect 15,
    // not '15'.
    answer = success({ id: '15' });
    page.submit();
    expect(post).toHaveBeenLastCalledWith({ applicationType: 'email', newEmailRko: 'a@firm.ru' });
    // With two attempts left the modal stays open and shows the error, so the second code confirms
    // the same request.
    answer = decline('Неверный код', '2');
    page.submitCode('1');
    expect([page.showModal, page.errorText]).toEqual([true, 'Неверный код']);
    answer = success({});
    page.submitCode('2');
    expect(confirm.mock.calls).toEqual([
      [15, '1'],
      [15, '2'],
    ]);
    expect([page.showModal, page.showSuccessAlert]).toEqual([false, true]);
  });

  it('names the person who answers the new phone', () => {
    const page = open(PhoneChangeComponent);
    const person = { lastName: 'Ёлкин', firstName: 'Павел', patronymic: '', position: 'Бухгалтер' };
    // The ten digits get a leading 7 from the page, hence 74951234567 below. The empty patronymic
    // is sent as it is.
    page.form.setValue({ phone: '4951234567', ...person });
    answer = success({ id: 1 });
    page.submit();
    expect(post).toHaveBeenCalledWith({ applicationType: 'phone', newPhoneRko: '74951234567', ...person });
  });
});
