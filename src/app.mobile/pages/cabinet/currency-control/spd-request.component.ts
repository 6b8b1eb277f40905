import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import {
  SpdRequestConfig,
  SpdRequestFormManagerService,
} from 'corvane/currency-control/certificate-request/spd-request-form-manager.service';
import { SpdRequestFormViewModel } from 'corvane/currency-control/certificate-request/spd-request-form.view-model';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { ClaimFieldsComponent } from 'src/app.mobile/custom.module/currency-control/claim-fields.component';
import { SpdLetterComponent } from 'src/app.mobile/custom.module/currency-control/spd-letter.component';
import { DocumentFormFrameComponent } from 'src/app.mobile/custom.module/document/form/document-form-frame.component';
import { SegmentsComponent } from 'src/app.mobile/shared/segments/segments.component';
import { CurrencyClaimPage } from './currency-claim-page';

/** The request as the bank will read it. */
@Component({
  selector: 'spd-sample',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [SpdLetterComponent],
  template: `
    <spd-letter
      [client]="model.Employee?.FullName"
      [contractNumber]="model.Contract?.ContrNum"
      [contractDate]="model.Contract?.ContrDate"
      [uniqueNumber]="model.Contract?.DpNumWithMask"
      [account]="model.getFormValue('CommissionAccountId')?.Number"
    />
  `,
})
export class SpdSampleComponent {
  @Input({ required: true }) model!: SpdRequestFormViewModel;
}

type Part = 'form' | 'sample';

/** Has the bank fill in the certificates of supporting documents for a contract, for a fee. */
@Component({
  selector: 'spd-request',
  providers: [{ provide: DocumentFormManagerService, useClass: SpdRequestFormManagerService }],
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ClaimFieldsComponent,
    DocumentFormFrameComponent,
    KwFormGroupMobileComponent,
    KwNavigateBarModule,
    SegmentsComponent,
    SpdSampleComponent,
  ],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Заявление на заполнение СПД" [isForm]="true" />
      <document-form-frame [page]="this">
        @if (Model) {
          <app-segments [segments]="parts" [selected]="part" (choose)="part = $event" />
          @if (part === 'form') {
            <kw-form-group isFirst><claim-fields [form]="Model" [names]="['CommissionAccountId', 'Email']" /></kw-form-group>
          } @else {
            <spd-sample [model]="Model" />
          }
        }
      </document-form-frame>
    </kw-content>
  `,
  styles: `
    app-segments {
      margin-bottom: var(--space-4);
    }
  `,
})
export class SpdRequestComponent extends CurrencyClaimPage<SpdRequestFormViewModel> {
  protected readonly parts: { value: Part; title: string }[] = [
    { value: 'form', title: 'Заявление' },
    { value: 'sample', title: 'Предпросмотр' },
  ];
  protected part: Part = 'form';
  protected override readonly notices = { sent: 'Заявление на заполнение СПД сохранено.' };

  /** The first field that is wrong is on the form. */
  override toAction(action: string): void {
    if (this.Model?.Form.invalid) this.part = 'form';
    super.toAction(action);
  }

  protected override getConfig(): SpdRequestConfig {
    return { dealpassId: this._route.snapshot.params['contractId'] };
  }

  protected makeForm(): SpdRequestFormViewModel {
    return new SpdRequestFormViewModel();
  }
}
