import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';

export interface HistoryItemActionOption {
  title: string;
  order: number;
  enabled?: boolean;
}

/** A button of an item in the history. */
export class HistoryItemActionViewModel extends ButtonViewModel {
  Enabled = true;
  Value?: string;

  constructor(name: string, data?: HistoryItemActionOption) {
    super(name, data?.title ?? '', data?.order ?? 0);
    if (!data) return;
    this.Value = name;
    this.Enabled = data.enabled ?? true;
  }

  /** Creates the buttons for those actions that the table contains and enables, in the table's order. */
  static prepareData(
    actions: string[] | null | undefined,
    documentActions: Partial<Record<string, HistoryItemActionOption>>,
  ): HistoryItemActionViewModel[] {
    return (actions ?? [])
      .flatMap((name) => {
        const data = documentActions[name];
        return data && data.enabled !== false ? new HistoryItemActionViewModel(name, data) : [];
      })
      .sort((one, other) => one.Order - other.Order);
  }
}
