import { booleanAttribute, ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import type { ReadingState } from 'corvane/core/http-requests/reading';
import { getErrorText } from 'corvane/core/modals/error-text';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { SkeletonFactoryComponent } from 'corvane/shared/components/skeleton/skeleton-factory.component';
import { SkeletonType } from 'corvane/shared/components/skeleton/skeleton-type';

/**
 * Shows the state of something that is read from the bank: an outline while the user waits, an error with a button to try again, a text
 * when there is nothing, or the content.
 *
 * Angular creates the content at once, although it is shown later, so the content has to handle missing data:
 * ```html
 * <kw-load-state skeleton="historyItem" emptyText="Операций пока нет" [of]="operations">
 *   @for (operation of operations.value; track operation.Id) { … }
 *   <app-custom-button whenEmpty (click)="create()">Создать</app-custom-button>
 * </kw-load-state>
 * ```
 */
@Component({
  selector: 'kw-load-state',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, CustomButtonComponent, CustomIconComponent, SkeletonFactoryComponent, TranslatePipe],
  template: `
    @if (failed || of?.error) {
      <div class="note" role="alert">
        <app-custom-icon name="warning" color="var(--amber-dark)" width="40" height="40" />
        @for (text of reasons; track text) {
          <p>{{ text | translate }}</p>
        }
        <app-custom-button type="secondary" (click)="tryAgain()">{{ 'Повторить' | translate }}</app-custom-button>
      </div>
    } @else if (loading || of?.isWaiting) {
      <div role="status" aria-busy="true" [attr.aria-label]="'Загрузка' | translate">
        <!-- These outlines are bare rows, while the lists stand in a card. -->
        @if (skeleton === 'contragent' || skeleton === 'beneficiary') {
          <app-container-with-shadow>
            <app-skeleton-factory [type]="skeletonTypes[skeleton]" [quantity]="quantity" />
          </app-container-with-shadow>
        } @else {
          <app-skeleton-factory [type]="skeletonTypes[skeleton]" [quantity]="quantity" />
        }
      </div>
    } @else if (empty || of?.isEmpty) {
      <div class="note">
        <app-custom-icon color="var(--brand)" width="72" height="72" [name]="emptyIcon" />
        <p>{{ emptyText | translate }}</p>
        <ng-content select="[whenEmpty]" />
      </div>
    } @else {
      <ng-content />
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .note {
      display: grid;
      gap: var(--space-4);
      justify-items: center;
      padding: var(--space-12) var(--space-4);
      overflow-wrap: anywhere;
      text-align: center;
    }
  `,
})
export class LoadStateComponent {
  /** What the content shows. The flags below are for data that isn't read by a `Reading`. */
  @Input() of?: ReadingState;
  /** There is nothing to show yet. Leave it false while known content is read again, so that the content stays. */
  @Input({ transform: booleanAttribute }) loading = false;
  /** The bank has refused or hasn't answered, so it is unknown whether there is any content. */
  @Input({ transform: booleanAttribute }) failed = false;
  /** The bank has answered that there is nothing. */
  @Input({ transform: booleanAttribute }) empty = false;

  @Input() skeleton: keyof typeof SkeletonType = 'claimItem';
  @Input() quantity = 3;
  @Input() failedText = '';
  @Input() emptyText = 'Здесь пока ничего нет';
  @Input() emptyIcon = 'list';

  /** The user has tapped the button to try again. */
  @Output() readonly retry = new EventEmitter<void>();

  readonly skeletonTypes = SkeletonType;

  /** The page's own text and the bank's reason, if it gave one. */
  get reasons(): string[] {
    const texts = [this.failedText, this.of?.error ? getErrorText(this.of.error) : ''].filter(Boolean);
    return texts.length ? texts : ['Не удалось загрузить данные'];
  }

  tryAgain(): void {
    this.of?.read();
    this.retry.emit();
  }
}
