/*
 * Lays out the order for a credit in sections that follow the flags of a view model. The component
 * holds no state of its own: the template reads `model` for each decision and hands it on to
 * `claim-fields` with the names of the fields to draw. A notice replaces the fields that describe
 * the credit, sale and enrollment each add a section, and the contract and receiver sections are
 * there in every case. The names are typed as `TransitPayField`, which ties the lists, the model
 * and the template together.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import type { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { ClaimFieldsComponent } from 'corvane/mobile/form-controls/claim-fields.component';
import { getSoftHeightAnimation } from 'corvane/shared/animations/animations';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';

/**
 * Drawn only when the model has no `Notice`; otherwise the card shows the credit.
 */
const noticeFields = ['NoticeNumber', 'NoticeDate', 'TransAccId', 'TransAmountTotal'] as const;
/**
 * Drawn only while `NotifyReceiverEnabled` has a truthy value in the form.
 */
const receiverFields = ['NotifyReceiverPhone', 'NotifyReceiverEmail', 'NotifyAdditionalInfo', 'NotifyPrintFormEnabled'] as const;

/**
 * A name added to one of the two lists above joins this union by itself, thanks to `as const`; a
 * field that stands outside them has to be added here by hand.
 */
export type TransitPayField =
  | (typeof noticeFields)[number]
  | (typeof receiverFields)[number]
  | 'CreditType'
  | 'AccCreditId'
  | 'AccCredit'
  | 'RecvCurrSwift'
  | 'RecvRurAccId'
  | 'AmountSellCurr'
  | 'AmountEnrollCurr'
  | 'DealPass'
  | 'DpNum'
  | 'ContrNum'
  | 'ContrDate'
  | 'NotifyReceiverEnabled';

/** The notice about the credit, in the card above the form. */
export interface TransitCredit {
  /**
   * Goes through the translation, unlike the date and the remaining time, which are printed as
   * they come.
   */
  Title: string;
  /**
   * Printed after the number sign, which stays in the card even when there is no number.
   */
  DocNumber?: string;
  DocDateString?: string;
  /** The time that is left for the answer. */
  LeftDayString?: string;
  Amount: number;
  Currency?: string;
}

/** The order for a credit. Without a notice the user describes the credit. */
export interface TransitPayForm extends Pick<FormBaseViewModel<never, TransitPayField>, 'Form' | 'getControl' | 'getFormValue'> {
  /**
   * A translation key. The warning above the form appears only when this is set and not empty.
   */
  ExpiredAlet?: string;
  /**
   * Its presence alone decides between the card and the input fields of the credit.
   */
  Notice?: TransitCredit;
  /** The currency is sold; `IsEnrollment`: it is transferred. */
  IsSale: boolean;
  /**
   * Can be on together with `IsSale`. Only then do the two sections get their headings, since a
   * single section needs nothing to tell it apart.
   */
  IsEnrollment: boolean;
  /** The money is transferred to an account in this bank. */
  AccCreditSelfBnk: boolean;
  /** The user chooses the contract from the registered ones. */
  UseDealPass: boolean;
}

/** Draws the fields of the order, without the disabled ones. */
@Component({
  selector: 'transit-pay-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimFieldsComponent, KwFormGroupMobileComponent, MoneyComponent, NotificationAlertComponent, TranslatePipe],
  animations: [getSoftHeightAnimation()],
  template: `
    @if (model.ExpiredAlet) {
      <kw-notification-alert type="attention" withIcon>{{ model.ExpiredAlet | translate }}</kw-notification-alert>
    }
    @if (model.Notice; as notice) {
      <kw-form-group isFirst>
        <h3>{{ 'Поступление' | translate }}</h3>
        <small>{{ notice.DocDateString }} {{ notice.LeftDayString }}</small>
        <p>{{ notice.Title | translate }} № {{ notice.DocNumber }}</p>
        <kw-money [amount]="notice.Amount" [currency]="notice.Currency" />
      </kw-form-group>
    } @else {
      <kw-form-group isFirst>
        <h3>{{ 'Поступление' | translate }}</h3>
        <claim-fields [form]="model" [names]="noticeFields" />
      </kw-form-group>
    }
    @if (model.IsSale) {
      <kw-form-group>
        @if (model.IsEnrollment) {
          <h3>{{ 'Продать' | translate }}</h3>
        }
        <claim-fields [form]="model" [names]="['RecvRurAccId', 'AmountSellCurr']" />
      </kw-form-group>
    }
    @if (model.IsEnrollment) {
      <kw-form-group>
        @if (model.IsSale) {
          <h3>{{ 'Зачислить' | translate }}</h3>
        }
        <claim-fields [form]="model" [names]="creditFields" />
      </kw-form-group>
    }
    <kw-form-group>
      <claim-fields [form]="model" [names]="[model.UseDealPass ? 'DealPass' : 'DpNum', 'ContrNum', 'ContrDate']" />
    </kw-form-group>
    <kw-form-group>
      <claim-fields [form]="model" [names]="['NotifyReceiverEnabled']" />
      @if (model.getFormValue('NotifyReceiverEnabled')) {
        <div @SoftHeightAnimation><claim-fields [form]="model" [names]="receiverFields" /></div>
      }
    </kw-form-group>
  `,
  styles: `
    h3 {
      font: var(--font-subtitle);
    }
  `,
})
export class TransitPayFormComponent {
  @Input({ required: true }) model!: TransitPayForm;

  /**
   * A template reaches only members of its class, so the constants of the module are repeated as
   * fields.
   */
  protected readonly noticeFields = noticeFields;
  protected readonly receiverFields = receiverFields;

  /**
   * Worked out at each read, so the section follows `AccCreditSelfBnk` when the model changes. An
   * account in this bank needs one field, which gives `CreditType`, `AccCreditId`,
   * `AmountEnrollCurr`; for another bank `AccCredit` and `RecvCurrSwift` take the middle place.
   */
  protected get creditFields(): TransitPayField[] {
    const account: TransitPayField[] = this.model.AccCreditSelfBnk ? ['AccCreditId'] : ['AccCredit', 'RecvCurrSwift'];
    return ['CreditType', ...account, 'AmountEnrollCurr'];
  }
}
