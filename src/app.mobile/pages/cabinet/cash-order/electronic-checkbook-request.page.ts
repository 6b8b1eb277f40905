/*
 * Joins the electronic checkbook form to the stepped frame. The frame receives the page itself,
 * while the form gets the inherited Model and `currentStep` as inputs. The form is drawn only once
 * the Model exists, so it can read the Model without checks for null.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { CashOrderElectronicCheckbookViewModel } from 'corvane/claims/cash-order/form/cash-order-electronic-checkbook.view-model';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { SteppedFormFrameComponent } from 'src/app.mobile/custom.module/document/form/stepped-form-frame.component';
import { CashOrderLayoutComponent } from 'src/app.mobile/custom.module/cash-order/cash-order-layout.component';
import { ElectronicCheckbookRequestComponent } from './electronic-checkbook-request.component';

/** Orders cash for a named person, who can fetch it without a paper cheque. */
@Component({
  selector: 'electronic-checkbook-request-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [SteppedFormFrameComponent, KwNavigateBarModule, ElectronicCheckbookRequestComponent],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Электронный чек" />
      <stepped-form-frame [page]="this">
        @if (Model) {
          <electronic-checkbook-request [Model]="Model" [currentStep]="currentStep" />
        }
      </stepped-form-frame>
    </kw-content>
  `,
})
export class ElectronicCheckbookRequestPage extends CashOrderLayoutComponent<CashOrderElectronicCheckbookViewModel> {
  protected readonly successTitle = 'Готовим выдачу наличных';

  /**
   * Each call builds a new model, so the fields of one order aren't handed on to the next through
   * a shared object.
   */
  protected createForm(): CashOrderElectronicCheckbookViewModel {
    return new CashOrderElectronicCheckbookViewModel();
  }
}
