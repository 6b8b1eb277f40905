/*
 * Draws the common parts around a document's form, while the page that owns the form holds the
 * state. The template reads `Model`, `failure`, `actionApplied` and `attempts` from the page, and
 * hands the user's clicks back through `initialize`, `toAction` and `showAlert`; it changes
 * nothing itself. In the last step the consent and the document's buttons are added below the
 * projected fields.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ScrollAndFocusToFirstInvalidFieldDirective } from 'corvane/core/forms/scroll-to-control/scroll-and-focus-to-first-invalid-field.directive';
import { DetailsActionMobileComponent } from 'corvane/document/details-action/details-action-mobile.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { CheckboxFormControlMobileComponent } from 'corvane/form-controls/components/choice/checkbox-form-control-mobile.component';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { FormWithChoices, NoteChoicesDirective } from 'corvane/core/forms/base/note-choices.directive';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { PageContentMobileComponent } from 'corvane/shared/components/navigate-bar/page-content-mobile.component';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';

/** The parts of a page that the frame uses; every `DocumentFormPage` has them. */
export interface FormPage {
  /**
   * Undefined until the form is prepared, which keeps the skeleton visible. An empty
   * `ButtonModels` brings up the notice about the missing signature; `consent` is drawn only in
   * the last step.
   */
  Model?: FormWithChoices & { ButtonModels: ButtonViewModel[]; consent?: FormControlViewModel };
  /**
   * Any text here puts the load state into its failed form, where a retry calls `initialize`.
   */
  failure: string;
  /**
   * While true, the whole form is inert and "Отмена" is hidden, so a running action can't be
   * started twice from here.
   */
  actionApplied: boolean;
  /**
   * A counter and not a flag: a second failed attempt changes it from 1 to 2, so the binding
   * passes on a new value, whereas a flag would stay true.
   */
  attempts: number;
  /**
   * Called without arguments on a retry, so the page has to remember what it started from.
   */
  initialize(): void;
  toAction(action: string): void;
  /**
   * Called by "Отмена". The frame neither asks about entered data nor leaves; both are up to the
   * page.
   */
  showAlert(): void;
}

/** The frame of a document's form: a skeleton while the form is being prepared, and the buttons for the document below the form. */
@Component({
  selector: 'document-form-frame',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CheckboxFormControlMobileComponent,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    DetailsActionMobileComponent,
    KwFormGroupMobileComponent,
    LoadStateComponent,
    NotificationAlertComponent,
    NoteChoicesDirective,
    PageContentMobileComponent,
    ScrollAndFocusToFirstInvalidFieldDirective,
    TranslatePipe,
  ],
  template: `
    <page-content scrollAndFocusToFirstInvalidField [invalidSubmitted]="page.attempts" [checkedForm]="page.Model">
      <kw-load-state
        [skeleton]="skeleton ?? 'claimItem'"
        [quantity]="skeleton ? 1 : 3"
        [loading]="!page.Model"
        [failed]="!!page.failure"
        [failedText]="page.failure"
        (retry)="page.initialize()"
      >
        <!-- While the document is being saved, signed or sent, it can neither be changed nor cancelled here. -->
        <div class="form" [noteChoices]="page.Model" [inert]="page.actionApplied">
          <!-- Above the fields, so that nobody fills them in for nothing. -->
          @if (page.Model && !page.Model.ButtonModels.length) {
            <kw-notification-alert type="default">
              {{ 'У вас нет подписи, которой можно подтвердить заявление' | translate }}
            </kw-notification-alert>
          }
          <ng-content />
          @if (isLastStep && page.Model?.consent; as consent) {
            <kw-form-group>
              <checkbox-control [model]="consent" />
            </kw-form-group>
          }
          <app-container-with-shadow class="actions">
            @if (isLastStep) {
              <details-action [model]="page.Model?.ButtonModels" [loading]="page.actionApplied" (toAction)="page.toAction($event)" />
            }
            <ng-content select="[step-button]" />
            <app-custom-button type="link" [class.is-away]="page.actionApplied" (click)="page.showAlert()">
              {{ 'Отмена' | translate }}
            </app-custom-button>
          </app-container-with-shadow>
        </div>
      </kw-load-state>
    </page-content>
  `,
  styles: `
    :host,
    .form {
      display: contents;
    }

    /* Hidden but still in its place, so that the page keeps its length. */
    .is-away {
      visibility: hidden;
    }

    /* The last button has no frame: the room around its text is part of the distance. */
    .actions {
      padding-bottom: var(--space-2);
      margin-top: var(--space-4);
    }
  `,
})
export class DocumentFormFrameComponent {
  /**
   * The page passes itself, so this reference stays the same while its fields change. The template
   * reads them anew at each check; with `OnPush` such changes alone wouldn't bring the frame up to
   * date.
   */
  @Input({ required: true }) page!: FormPage;
  /**
   * In a form with several steps the document's buttons are only shown in the last one. The buttons between the steps have the attribute
   * `step-button`.
   */
  @Input() isLastStep = true;
  /** The form's own outline, if it has one. */
  @Input() skeleton?: LoadStateComponent['skeleton'];
}
