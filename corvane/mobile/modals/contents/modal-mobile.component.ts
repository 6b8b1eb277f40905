/*
 * Takes its icon, notice and button as inputs and has no logic of its own, so the action of the
 * button is up to the code that passes it.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { AlertComponent } from 'corvane/shared/components/universal/alert/alert.component';

/** A frame for a modal's content, with an icon above it and a notice and a button below. */
@Component({
  selector: 'app-modal-mobile',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AlertComponent, ContainerWithShadowComponent, CustomButtonComponent, CustomIconComponent, TranslatePipe],
  templateUrl: './modal-mobile.component.html',
  styleUrl: './modal-mobile.component.scss',
})
export class ModalMobileComponent {
  @Input() iconName = '';
  /**
   * The default is a CSS variable, so the colour follows the value of `--brand`.
   */
  @Input() iconColor = 'var(--brand)';
  @Input() informer = '';
  /**
   * Text and callback come as one object, so a button can't be given without its action.
   */
  @Input() button?: { text: string; callback: () => void };
}
