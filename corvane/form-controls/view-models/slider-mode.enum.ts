/**
 * Names a slider mode by the text that stands for it.
 */
export enum SliderModeEnum {
  Isolated = 'ISOLATED',
}
