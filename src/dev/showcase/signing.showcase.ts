/*
 * Shows the signing form and the separate forms for each means of signing in the states a user can
 * meet: a choice, nothing to sign with, a sent, wrong or expired code, and an application that
 * confirms or stays silent. Small helpers build a fresh security model for each state and add the
 * bank's texts to it. Fields create the view models, and the constructor then brings some of them
 * into states that are reached only through method calls. No signing service is stubbed, as the
 * data is set directly on the models.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { DocumentTransferBaseModel } from 'corvane/document/models/document-transfer-base.model';
import { PayControlFormComponent } from 'corvane/pay-control/pay-control-form.component';
import { KskFormMobileComponent } from 'corvane/security/forms/ksk-form-mobile.component';
import { KskSecurityFormViewModel } from 'corvane/security/forms/ksk-security-form.view-model';
import { OtpFormComponent } from 'corvane/security/forms/otp-form.component';
import { OtpSecurityFormViewModel } from 'corvane/security/forms/otp-security-form.view-model';
import { PayControlSecurityFormViewModel } from 'corvane/security/forms/pay-control-security-form.view-model';
import { SmsFormMobileComponent } from 'corvane/security/forms/sms-form-mobile.component';
import { SMSSecurityFormViewModel } from 'corvane/security/forms/sms-security-form.view-model';
import { OtpSecurityModel } from 'corvane/security/core/otp-security.model';
import { OtpTokenModel } from 'corvane/security/core/otp-token.model';
import { PayControlSecurityModel } from 'corvane/security/core/pay-control-security.model';
import { SecurityModel } from 'corvane/security/core/security.model';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { CertificateDto, cryptoListResponseToCertificateModel } from 'corvane/security/crypto/certificate.model';
import { WarningConfirmationComponent } from 'corvane/security/confirmation/warning-confirmation.component';
import { LocalizationDictionary } from 'corvane/shared/pipes/localization-dictionary';
import { SigningLocalization } from 'corvane/signing/form-manager/signing-localization';
import { SigningCorporateMobileComponent } from 'corvane/signing/form/signing-corporate-mobile.component';
import { SigningFormViewModel } from 'corvane/signing/form/signing-form.view-model';
import { SignDocumentModel } from 'corvane/signing/sign-document.model';
import { DevStateComponent } from '../dev-state.component';

/**
 * Spread into each certificate, so the four entries differ only in id and cryptoTypeCode.
 */
const company = { company: 'ООО «Северный ветер»', inn: '7707083893' };
const certificates: CertificateDto[] = [
  { id: '1', cryptoTypeCode: 'INPUT_CODE', ...company },
  { id: '2', cryptoTypeCode: 'KSK', ...company },
  { id: '3', cryptoTypeCode: 'PAYCONTROL', ...company },
  { id: '4', cryptoTypeCode: 'AKTIV_RUTOKEN', ...company },
];

/** Adds the texts that the bank sends for this means of signing. */
function say<T extends SecurityModel>(model: T, words: Partial<SecurityModel>): T {
  // Changes the given model and returns that same object, which keeps its class and its exact
  // type. Pass a fresh model, because a shared one would carry the words into the other frames.
  return Object.assign(model, words);
}

/**
 * The date is taken when the module loads. The constructor copies these fields onto a real
 * document model, so this object itself is not handed to the form.
 */
const payment = { Title: 'Платежное поручение', DocNumber: '15', DocDate: new Date(), Amount: 12146.5 };

/**
 * Each call makes its own security model and form, so an error or timeout set for one code state
 * does not leak into another.
 */
const code = (words: Partial<SecurityModel>) => new SMSSecurityFormViewModel(say(new SecurityModel(SecurityTypes.INPUT_CODE), words));
const sent = 'Код отправлен на номер +7 916 ***-**-01';
const token = new OtpTokenModel({ id: '1', serial: '7720-0114' });
/** A black square. */
const picture = 'R0lGODlhAQABAIAAAAAAAP///yH5BAAAAAAALAAAAAABAAEAAAICRAEAOw==';

/**
 * With multi, the dictionary token is injected as an array, and a list provided on a component
 * hides one from a parent injector instead of adding to it. The warnings frame calls initialize
 * from an interpolation, so the call is repeated on each check of this view, with the same
 * messages array.
 */
@Component({
  selector: 'signing-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    DevStateComponent,
    KskFormMobileComponent,
    OtpFormComponent,
    PayControlFormComponent,
    SigningCorporateMobileComponent,
    SmsFormMobileComponent,
    WarningConfirmationComponent,
  ],
  providers: [{ provide: LocalizationDictionary, useClass: SigningLocalization, multi: true }],
  template: `
    <dev-state name="Выбор подписи"><signing-corporate [Model]="choice" /></dev-state>
    <dev-state name="Подписать нечем"><signing-corporate [Model]="nothing" /></dev-state>
    <dev-state name="Загрузка"><signing-corporate [Model]="loading" /></dev-state>
    @for (state of codes; track state.name) {
      <dev-state [name]="state.name"><sms-form [Model]="state.form" /></dev-state>
    }
    <dev-state name="Одноразовый ключ"><ksk-form [Model]="key" /></dev-state>
    <dev-state name="Код с токена"><otp-form [Model]="otp" /></dev-state>
    <dev-state name="Приложение"><pay-control-form [Model]="application" /></dev-state>
    <dev-state name="Пароль из приложения"><pay-control-form [Model]="offline" /></dev-state>
    <dev-state name="Приложение не ответило"><pay-control-form [Model]="silent" /></dev-state>
    <dev-state name="Предупреждения"><warning-confirmation #warnings />{{ warnings.initialize(messages) }}</dev-state>
  `,
})
export class SigningShowcaseComponent {
  protected readonly choice = new SigningFormViewModel(new SignDocumentModel());
  /**
   * Differs from the neighbouring models by the second argument and by being initialised with two
   * empty lists.
   */
  protected readonly nothing = new SigningFormViewModel(new SignDocumentModel(), true);
  /**
   * Gets no initialize call in the constructor, unlike the two above, and so keeps the state it
   * was created in.
   */
  protected readonly loading = new SigningFormViewModel(new SignDocumentModel());
  /**
   * The constructor reaches the last entry by its index, 4, so new states inserted before it shift
   * that reference. The names must be unique, because the template tracks the entries by them.
   */
  protected readonly codes = [
    { name: 'Код отправлен', form: code({ Message: sent }) },
    { name: 'Неверный код', form: code({ ErrorText: 'Неверный код. Осталось попыток: 2', LeftAttempts: 2 }) },
    { name: 'Последняя попытка', form: code({ ErrorText: 'Неверный код. Осталась последняя попытка', LeftAttempts: 1 }) },
    { name: 'Код истёк', form: code({ Message: sent, Timeout: 1 }) },
    { name: 'Код проверяется', form: code({ Message: sent }) },
  ];
  protected readonly key = new KskSecurityFormViewModel(
    say(new SecurityModel(SecurityTypes.KSK), { Message: 'Введите ключ № 17 с вашей карты' }),
  );
  protected readonly otp = new OtpSecurityFormViewModel(Object.assign(new OtpSecurityModel(), { OtpTokens: [token] }));
  /**
   * Calling a method from a field initialiser works because methods sit on the prototype and this
   * one uses no fields of the instance.
   */
  protected readonly application = new PayControlSecurityFormViewModel(this._transaction());
  /**
   * Passes the text 'null' and not the null value, so the picture default does not apply. The
   * constructor then switches this form to offline confirmation.
   */
  protected readonly offline = new PayControlSecurityFormViewModel(this._transaction('null'));
  /**
   * Built like the application form above, with a Timeout of 1 as the only difference.
   */
  protected readonly silent = new PayControlSecurityFormViewModel(say(this._transaction(), { Timeout: 1 }));
  protected readonly messages = ['Контрагент получил статус «Ликвидирован»', 'Платёж уйдёт завтра: операционный день закончен'];

  constructor() {
    // The converter is passed to map directly and so also gets the index and the array. A second
    // parameter added to it would silently receive the index.
    this.choice.initialize(certificates.map(cryptoListResponseToCertificateModel), []);
    // Copied onto a new model instance, so the form gets an object with the class's own defaults
    // and methods as well as these fields.
    const document = Object.assign(new DocumentTransferBaseModel(), payment);
    // Set after initialize, with a single paper and nothing refused or warned about, so the form
    // has a document to show beside the choice.
    this.choice.setExamination({ papers: [{ document, rows: [], content: '' }], refused: [], warnings: [] });
    this.nothing.initialize([], []);
    // Fills in the code before checking begins, so the form shows an entered code under
    // examination. Nothing in this class ends the check.
    this.codes[4].form.setFormValue('Code', '482913');
    this.codes[4].form.setChecking(true);
    this.offline.setOfflineConfirm();
  }

  /**
   * Makes a new model on each call, which lets the silent form change its own Timeout without
   * affecting the application form. The default applies only when the argument is left out or
   * undefined.
   */
  private _transaction(qrCode = picture): PayControlSecurityModel {
    const model = new PayControlSecurityModel();
    model.setTransaction([{ id: '1', documentId: '1', qrCode }]);
    return model;
  }
}
