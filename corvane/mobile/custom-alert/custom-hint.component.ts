import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { toMarkup } from 'corvane/core/modals/alert-markup';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { CustomAlertComponent } from './custom-alert.component';
import { HintMarkComponent } from './hint-mark.component';

/** More than this reads better in a sheet than in an alert. */
const shortHint = 160;

/** A "?" that explains a field or a figure: a short hint in an alert, a long one in a sheet. */
@Component({
  selector: 'app-custom-hint',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomAlertComponent, CustomModalComponent, HintMarkComponent, TranslatePipe],
  templateUrl: './custom-hint.component.html',
  styleUrl: './hint.scss',
})
export class CustomHintComponent {
  @Input() hint = '';
  /** The hint is a whole description, which takes a sheet whatever its length. */
  @Input() hintOpenOuterTemplate = false;

  showHint = false;
  readonly toMarkup = toMarkup;

  get opensSheet(): boolean {
    return this.hintOpenOuterTemplate || (this.hint?.length ?? 0) > shortHint;
  }

  toggleHint(): void {
    this.showHint = !this.showHint;
  }
}
