/*
 * Shows one request in two parts, a form and a preview of the letter, and switches between them by
 * the part field. Both get the same Model, so the preview shows what the form holds, and nothing
 * is lost when the hidden part is destroyed. The id of the contract travels from the route through
 * getConfig to the form's settings.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import {
  SpdRequestConfig,
  SpdRequestFormManagerService,
} from 'corvane/currency-control/certificate-request/spd-request-form-manager.service';
import { SpdRequestFormViewModel } from 'corvane/currency-control/certificate-request/spd-request-form.view-model';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { FormPageComponent } from 'src/app.mobile/custom.module/document/form/form-page.component';
import { SegmentsComponent } from 'src/app.mobile/shared/segments/segments.component';
import { CurrencyClaimPage } from './currency-claim-page';
import { SpdRequestFormComponent } from './spd-request-form.component';
import { SpdSampleComponent } from './spd-sample.component';

/**
 * The template compares only with 'form', so another value added here would show the sample.
 */
type Part = 'form' | 'sample';

/** Orders the paid service in which the bank fills in the certificates of supporting documents for a contract. */
@Component({
  selector: 'spd-request',
  providers: [{ provide: DocumentFormManagerService, useClass: SpdRequestFormManagerService }],
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [FormPageComponent, SegmentsComponent, SpdRequestFormComponent, SpdSampleComponent],
  template: `
    <app-form-page title="Заявление на заполнение СПД" [page]="this">
      @if (Model) {
        <app-segments [segments]="parts" [selected]="part" (choose)="part = $event" />
        @if (part === 'form') {
          <spd-request-form [model]="Model" />
        } @else {
          <spd-sample [model]="Model" />
        }
      }
    </app-form-page>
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

  /** Back to the form, as the first wrong field is there. */
  override toAction(action: string): void {
    // This must come before the base call, so that the fields are on the page when the action is
    // handled. With 'sample' open and an invalid form, part becomes 'form' and the action still
    // goes on. Without a Model the part stays as it is.
    if (this.Model?.Form.invalid) this.part = 'form';
    super.toAction(action);
  }

  protected override getConfig(): SpdRequestConfig {
    // The settings of the base class are kept, and dealpassId is added after them, so it wins over
    // a value of the same name.
    return { ...super.getConfig(), dealpassId: this._route.snapshot.params['contractId'] };
  }

  protected createForm(): SpdRequestFormViewModel {
    return new SpdRequestFormViewModel();
  }
}
