import { BehaviorSubject, Subject } from 'rxjs';

export interface FormStep {
  /** The name of the step's view model. */
  modelName: string;
  title?: string;
}

export interface StepOptions {
  steps?: FormStep[];
  /** The first step is 1. */
  initStep?: number;
  stepsThatHide?: number[];
  hideBackBtn?: boolean;
  hideAllTitles?: boolean;
  hidedTitles?: number[];
  hideButtons?: boolean;
  hideCloseButton?: boolean;
  isVertical?: boolean;
}

/** The position in a form of several steps. The screen changes `ActiveStep`, `activeStep` and `ActiveModelName`. */
export class StepViewModel {
  Steps: FormStep[];
  ActiveStep: number;
  readonly activeStep: BehaviorSubject<number>;
  ActiveModelName: string;
  readonly StepChanged = new Subject<number>();
  /** The steps without a progress bar. */
  StepsThatHide: number[];
  HideBackBtn: boolean;
  HideAllTitles: boolean;
  HidedTitles: number[];
  HideButtons: boolean;
  HideCloseButton: boolean;
  IsVertical: boolean;

  constructor(options: StepOptions = { hideBackBtn: false }) {
    this.Steps = options.steps ?? [];
    this.ActiveStep = options.initStep ?? 1;
    this.activeStep = new BehaviorSubject(this.ActiveStep);
    this.ActiveModelName = this.Steps[this.ActiveStep - 1]?.modelName ?? '';
    this.StepsThatHide = options.stepsThatHide ?? [];
    this.HideBackBtn = options.hideBackBtn ?? false;
    this.HideAllTitles = options.hideAllTitles ?? false;
    this.HidedTitles = options.hidedTitles ?? [];
    this.HideButtons = options.hideButtons ?? false;
    this.HideCloseButton = options.hideCloseButton ?? false;
    this.IsVertical = options.isVertical ?? false;
  }
}
