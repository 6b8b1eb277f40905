import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CardClaimFormManagerService } from 'corvane/products/cards/claims/card-claim-form-manager.service';
import { CorporateCardPinFormManagerService } from 'corvane/products/cards/claims/corporate-card-pin-form-manager.service';
import { CorporateCardPinFormViewModel } from 'corvane/products/cards/claims/corporate-card-pin-form.view-model';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { CardFormPage } from 'src/app.mobile/custom.module/cards/card-form-page';
import { DocumentFormFrameComponent } from 'src/app.mobile/custom.module/document/form/document-form-frame.component';

/** Gives a card its first PIN, or another one. */
@Component({
  selector: 'pin-change-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DocumentFormFrameComponent, KwFormGroupMobileComponent, KwNavigateBarModule, TextFormMobileControlComponent, TranslatePipe],
  providers: [{ provide: CardClaimFormManagerService, useExisting: CorporateCardPinFormManagerService }],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar [title]="Model?.FormTitle ?? 'ПИН-код'" [isForm]="true" />
      <document-form-frame [page]="this">
        @if (Model; as form) {
          <kw-form-group isFirst>
            <text-control useScrollToControl [model]="form.ControlsMap.Pin" [form]="form.Form" />
            <text-control useScrollToControl [model]="form.ControlsMap.PinRepeat" [form]="form.Form" />
            <p>{{ 'Не сообщайте ПИН-код никому, даже сотрудникам банка' | translate }}</p>
          </kw-form-group>
        }
      </document-form-frame>
    </kw-content>
  `,
  styles: `
    p {
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class PinChangePage extends CardFormPage<CorporateCardPinFormViewModel> {
  protected createForm(): CorporateCardPinFormViewModel {
    return new CorporateCardPinFormViewModel();
  }
}
