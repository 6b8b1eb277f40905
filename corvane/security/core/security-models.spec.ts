/*
 * Checks how the bank's answers turn into confirmation models. A challenge goes through
 * confirmationTypeResponseToSecurityModel into a fresh ConfirmationModel, while a result is
 * written by confirmationResultToConfirmModel into a model that already holds state. The
 * PayControl test depends on the module options instead, so the order of its setOptions calls
 * matters.
 */
import { keepOptions } from 'corvane/core/options/keep-options.testing';
import {
  confirmationResultToConfirmModel,
  confirmationTypeResponseToSecurityModel,
} from 'corvane/security/confirmation/confirmation-mapping';
import { ConfirmationModel } from 'corvane/security/confirmation/confirmation.model';
import { SecurityModuleOptions } from 'corvane/security/options/security-module.options';
import { OtpSecurityModel } from './otp-security.model';
import { PayControlSecurityModel } from './pay-control-security.model';

keepOptions(SecurityModuleOptions.Instance);

const challenge = (data: object) =>
  confirmationTypeResponseToSecurityModel(new ConfirmationModel('5'), data as { type: string }).SecurityModel;

describe('a challenge of the bank', () => {
  it('with one token is an OTP confirmation by that token', () => {
    const model = challenge({ type: 'OTP_TOKEN', tokens: { id: '7', serial: 'A-1' }, attempts: 3, timeout: 60, text: 'Введите код' });
    expect(model).toBeInstanceOf(OtpSecurityModel);
    expect(model).toMatchObject({ OtpTokens: [{ Id: '7', Serial: 'A-1' }], AttemptsCount: 3, Timeout: 60, Message: 'Введите код' });
  });

  // needsUserInput is false just for NONE and EMULATOR, so a missing Type gives true and the user
  // isn't passed through without an answer.
  it('of an unknown kind still needs an answer', () => {
    expect(challenge({ type: 'IRIS_SCAN' })).toMatchObject({ Type: undefined, NeedUserInput: true });
  });
});

it('a result changes only the values that it contains', () => {
  const model = new ConfirmationModel('5');
  model.SecurityModel.LeftAttempts = 2;
  model.SecurityModel.Input = '1234';
  // This result has no leftAttempts, so the 2 from above stays, while the entered '1234' is
  // emptied. The flag comes as the text 'false', which would count as true if it were tested
  // directly.
  confirmationResultToConfirmModel(model, { success: 'false', message: 'Неверный код' });
  expect(model.SecurityModel).toMatchObject({ Success: false, ErrorText: 'Неверный код', Input: '', LeftAttempts: 2 });
  expect(model.SecurityModel.BlockingInfo.IsBlocked).toBe(false);

  // Now the number does come, as the text '0'. It must end up as the number 0, because
  // SecurityModel tells 0 (blocked) from undefined (not sent).
  confirmationResultToConfirmModel(model, { success: 'false', leftAttempts: '0', blockingInfo: { timeout: 600 } });
  expect(model.SecurityModel).toMatchObject({ LeftAttempts: 0, BlockingInfo: { IsBlocked: true, Timestamp: 600 } });
});

it('a PayControl confirmation keeps the version with which it was created', () => {
  SecurityModuleOptions.setOptions({ paycontrol: { useV5: true } });
  // Created while useV5 is true, so it stays PAYCONTROL_5.X after the switch below; a model
  // created after the switch is PAYCONTROL.
  const model = new PayControlSecurityModel();
  SecurityModuleOptions.setOptions({ paycontrol: { useV5: false } });
  expect([model.Type, new PayControlSecurityModel().Type]).toEqual(['PAYCONTROL_5.X', 'PAYCONTROL']);

  model.setTransaction(['1', '2'].map((id) => ({ id, documentId: id })));
  expect(model.Transaction).toBe(model.Transactions[0]);
  // Without a list both the transactions and the current one are cleared, so no earlier document
  // stays selected.
  model.setTransaction();
  expect([model.Transaction, model.Transactions]).toEqual([undefined, []]);
});
