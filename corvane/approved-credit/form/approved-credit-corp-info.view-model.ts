/*
 * Adds to the common borrower form what the bank asks about a legal entity: the director's
 * position and contacts, a participant with their share, and two consents. The base class builds,
 * fills and reads the controls, so a new field needs only an entry in getControls and a model
 * field of the matching name.
 */
import { ApprovedCreditCorpInfoModel } from 'corvane/approved-credit/data/approved-credit-borrower.models';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { BorrowerFormViewModel, consent, email, text } from './borrower-form.view-model';

/** The director of a legal entity, and its participant. */
export class ApprovedCreditCorpInfoViewModel extends BorrowerFormViewModel<ApprovedCreditCorpInfoModel> {
  constructor(known: ApprovedCreditCorpInfoModel) {
    super(() => new ApprovedCreditCorpInfoModel(), known);
  }

  override getControls(): FormControlViewModel[] {
    // The base class tells consents from data by the prefix "Consent", so the last two controls
    // must keep it to appear in the last step. A share is a percentage: 25.5 fits the range from
    // 0.01 to 100, while 0 lies below it.
    return [
      ...super.getControls(),
      text('Position', 'Должность'),
      text('DocPlace', 'Адрес регистрации'),
      email('DirectorEmail', 'Электронная почта директора'),
      text('ParticipantFullName', 'ФИО участника компании'),
      new AmountFormControlViewModel('BusinessShare', null, {
        label: 'Доля участника, %',
        required: true,
        floatLabelMode: true,
        minValue: 0.01,
        maxValue: 100,
      }),
      consent('ConsentEIO', 'Директор согласен на обработку персональных данных'),
      consent('ConsentBKI', 'Компания согласна на получение банком кредитных отчётов'),
    ];
  }
}
