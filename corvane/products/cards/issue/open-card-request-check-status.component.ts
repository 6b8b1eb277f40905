/*
 * Shows how far a card claim has come as a numbered list of stages. Setting the claim picks the
 * stages that apply to its kind of card and then finds the one that matches its status. The
 * template compares positions in that list: earlier stages are marked as passed, and the matching
 * one as the current step.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DocumentStatuses, isWithAuthor } from 'corvane/document/core/document-statuses';
import { ViewCard } from '../enums/view-card.enum';
import { DocumentCorporateCardCreateModel } from './document-corporate-card-create.model';

interface CardStage {
  title: string;
  /** The claim's statuses at this stage. */
  statuses: DocumentStatuses[];
}

const { accept, card_released, end, in_progress, send, to_accept } = DocumentStatuses;

/**
 * Has no statuses of its own, because the setter recognises this stage through isWithAuthor.
 */
const created: CardStage = { title: 'Заявка создана', statuses: [] };
/**
 * Kept in a constant because the setter finds this stage by identity in order to leave it out.
 */
const inOffice: CardStage = { title: 'Карта отправлена в офис', statuses: [card_released] };
/**
 * The order matters: it gives the numbers on the page and decides which stages count as passed.
 */
const stages: CardStage[] = [
  created,
  { title: 'Заявка в банке', statuses: [send, to_accept, accept] },
  { title: 'Карта выпускается', statuses: [in_progress] },
  inOffice,
  { title: 'Карта готова', statuses: [end] },
];

/** The progress of a new card. Nothing is shown for a rejected claim. */
@Component({
  selector: 'app-open-card-request-check-status',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    @if (cardWithActiveStatus) {
      @let current = cardStatuses.indexOf(cardWithActiveStatus);
      <ol>
        @for (stage of cardStatuses; track stage) {
          <li [class.passed]="$index < current" [attr.aria-current]="$index === current ? 'step' : null">
            <span class="marker">{{ $index + 1 }}</span>
            {{ stage.title | translate }}
          </li>
        }
      </ol>
    }
  `,
  styles: `
    ol {
      padding: 0;
      margin: 0;
    }

    li {
      position: relative;
      display: flex;
      gap: var(--space-3);
      align-items: center;
      padding-bottom: var(--space-6);
      color: var(--text-muted);

      &:last-child {
        padding-bottom: 0;
      }

      /* The way to the next stage */
      &:not(:last-child)::before {
        position: absolute;
        top: var(--space-8);
        bottom: 0;
        left: var(--space-4);
        width: 2px;
        content: '';
        background: var(--border);
      }
    }

    .marker {
      display: grid;
      flex: none;
      place-items: center;
      width: var(--space-8);
      height: var(--space-8);
      font: var(--font-small);
      background: var(--border);
      border-radius: var(--radius-round);
    }

    .passed {
      color: var(--text);

      &:not(:last-child)::before {
        background: var(--brand);
      }

      .marker {
        color: var(--brand);
        background: var(--brand-soft);
      }
    }

    [aria-current] {
      font: var(--font-body-strong);
      color: var(--text);

      .marker {
        color: var(--text-on-brand);
        background: var(--brand);
      }
    }
  `,
})
export class OpenCardRequestCheckStatusComponent {
  cardStatuses: CardStage[] = [];
  /** The present stage of the claim. */
  cardWithActiveStatus?: CardStage;

  /**
   * Angular runs this setter when another claim object is bound. A status changed inside the same
   * object doesn't move the stage.
   */
  @Input({ required: true }) set claim({ Status: { Status: status }, ViewCard: kind }: DocumentCorporateCardCreateModel) {
    // A virtual card has no delivery to an office, so its list has four stages and the last is
    // numbered 4, not 5.
    this.cardStatuses = stages.filter((stage) => stage !== inOffice || kind !== ViewCard.VIRTUAL);
    // Searches the filtered list, so it has to follow the line above. For example, in_progress
    // finds the third stage, at index 2: the two before it are passed and its marker shows 3. A
    // status that belongs to no stage leaves this undefined, and the template then draws nothing.
    this.cardWithActiveStatus = this.cardStatuses.find(
      (stage) => (stage === created && isWithAuthor(status)) || (status && stage.statuses.includes(status)),
    );
  }
}
