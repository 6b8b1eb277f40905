import { TranslatePipe } from '@ngx-translate/core';

import { EnterLeavesDirective } from 'corvane/form-controls/components/base/enter-leaves.directive';
import { MaskDirective } from 'corvane/form-controls/components/mask/mask.directive';
import { FieldButtonComponent } from 'corvane/form-controls/components/base/field-button.component';
import { AutoHeightDirective } from 'corvane/form-controls/components/text-area/auto-height.directive';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { HighlightSearch } from 'corvane/shared/pipes/highlight-search';
import { ComboboxFieldDirective } from './combobox-field.directive';
import { FocusableDirective } from './focusable.directive';

/** The components that the shared template of the string autocompletes uses. */
export const suggestionPieces = [
  AutoHeightDirective,
  ComboboxFieldDirective,
  CustomIconComponent,
  EnterLeavesDirective,
  FieldButtonComponent,
  FocusableDirective,
  HighlightSearch,
  MaskDirective,
  TranslatePipe,
];
