/*
 * Joins the navigation bar, the stepped frame and the announcement form into one page. The
 * inherited layout supplies `Model` and `currentStep`, while this class contributes the view model
 * to use and the title for success. The frame receives the page itself, and the form inside is
 * drawn once `Model` exists.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { CashOrderElectronicAnnouncementViewModel } from 'corvane/claims/cash-order/form/cash-order-electronic-announcement.view-model';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { SteppedFormFrameComponent } from 'src/app.mobile/custom.module/document/form/stepped-form-frame.component';
import { CashOrderLayoutComponent } from 'src/app.mobile/custom.module/cash-order/cash-order-layout.component';
import { AnnouncementFormComponent } from './announcement-form.component';

/** Tells the bank that somebody will bring cash. */
@Component({
  selector: 'announcement-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [SteppedFormFrameComponent, KwNavigateBarModule, AnnouncementFormComponent],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Внести наличные" />
      <stepped-form-frame [page]="this">
        @if (Model) {
          <announcement-form [Model]="Model" [currentStep]="currentStep" />
        }
      </stepped-form-frame>
    </kw-content>
  `,
})
export class AnnouncementComponent extends CashOrderLayoutComponent<CashOrderElectronicAnnouncementViewModel> {
  protected readonly successTitle = 'Заявка отправлена';

  protected createForm(): CashOrderElectronicAnnouncementViewModel {
    // Makes a new view model at each call and keeps no reference to it, so storing it is up to the
    // caller.
    return new CashOrderElectronicAnnouncementViewModel();
  }
}
