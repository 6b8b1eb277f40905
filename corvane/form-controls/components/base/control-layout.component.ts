import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { NgTemplateOutlet } from '@angular/common';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { ValidationMessagesComponent } from 'corvane/form-controls/components/messages/validation-messages.component';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { HintPosition } from 'corvane/form-controls/view-models/hint-position';
import { CustomHintComponent } from 'corvane/mobile/custom-alert/custom-hint.component';
import { HintComponent } from 'corvane/mobile/custom-alert/hint.component';

/**
 * The layout that all controls share: the box with label and field, hint marker, messages. The label stands in the empty
 * field and goes to the top of the box when something else stands there. Groups without a box have it above them.
 * Content marked `afterField` stands beside the box, `belowField` between the box and the messages.
 */
@Component({
  selector: 'control-layout',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomHintComponent, HintComponent, NgTemplateOutlet, TranslatePipe, ValidationMessagesComponent],
  templateUrl: './control-layout.component.html',
  styleUrl: './control-layout.component.scss',
})
export class ControlLayoutComponent {
  @Input({ required: true }) model!: FormControlViewModel;
  /** The id of the field that the label names. A group of fields leaves it out and refers to the label by `labelId`; a button that shows its value has both. */
  @Input() fieldId?: string;
  @Input() labelId?: string;
  @Input() labelName?: string;
  @Input({ transform: booleanAttribute }) focused = false;
  /** The field shows a text of its own while it is empty. */
  @Input({ transform: booleanAttribute }) showsText = false;
  /** Without a box of its own: checkboxes, switches, radio groups. */
  @Input({ transform: booleanAttribute }) plain = false;
  /** The web style draws its own hint marker. */
  @Input({ transform: booleanAttribute }) web = false;
  /** The mark of a required field also where the form doesn't require it. */
  @Input({ transform: booleanAttribute }) asterisk = false;
  @Input({ transform: booleanAttribute }) hideLabel = false;
  @Input({ transform: booleanAttribute }) hideHint = false;
  @Input({ transform: booleanAttribute }) hideMessages = false;

  constructor(private readonly _translate: TranslateService) {}

  get hasLabel(): boolean {
    return this.model.ShowLabel && !!this.model.Label && !this.hideLabel;
  }

  /** The label stands in the empty field as long as nothing else does. */
  get isFloating(): boolean {
    const isFree = this.model.FloatLabelMode || (!this.showsText && !this.model.Placeholder);
    return this.hasLabel && !this.plain && isFree;
  }

  /** Nothing else stands in the field. */
  get isLabelDown(): boolean {
    const isEmpty = !this.focused && !this.hasValue && !this.showsText;
    return isEmpty && (this.isFloating || !this.model.Placeholder);
  }

  get hasMessages(): boolean {
    return this.model.ShowMessage && !this.hideMessages;
  }

  get messagesId(): string | null {
    return this.fieldId && this.hasMessages ? `${this.fieldId}-messages` : null;
  }

  get hasValue(): boolean {
    const value = this.model.Control.value;
    return value !== null && value !== undefined && value.length !== 0;
  }

  get isWrong(): boolean {
    return this.model.Control.invalid && this.model.Control.touched && !this.model.Readonly;
  }

  /** What a screen reader says for a field without a visible label. */
  get accessibleName(): string | null {
    const name = this.model.Label || this.model.Placeholder;
    return this.hasLabel || !name ? null : this._translate.instant(name);
  }

  /** A button would lose its value to the label, so it is named by both. */
  get labelledBy(): string | null {
    return this.labelId && this.fieldId && this.hasLabel ? `${this.labelId} ${this.fieldId}` : null;
  }

  get hintPlace(): 'label' | 'field' | 'box' | undefined {
    if (!this.model.Hint || this.hideHint) return undefined;
    if (this.model.HintPosition === HintPosition.WITHIN) return this.plain ? undefined : 'box';
    if (this.model.HintPosition !== HintPosition.TOP || this.model.FloatLabelMode) return 'field';
    // Beside a label that stands in the empty field it would take the taps that are meant for the field.
    return this.plain ? 'label' : 'box';
  }
}
