/** The numbers that the server uses. */
export enum LkFieldGroup {
  Tab = 0,
  Repeat = 1,
  Bundle = 2,
  Root = 3,
  /** Contains only fields. */
  Control = 4,
}

export enum LkFieldTypes {
  Text = 0,
  Number = 1,
  DateTime = 2,
  Amount = 3,
  Select = 4,
  AutoComplete = 5,
  TextArea = 6,
  UploadFile = 7,
  CheckBox = 8,
  Hidden = 9,
  /** A text for the user. */
  Info = 10,
  RadioButton = 11,
  SelectButton = 12,
}

export enum LkStepType {
  Unknown = 0,
  Form = 1,
  Waiting = 2,
  SendBank = 3,
  Error = 4,
  FormReadOnly = 5,
}

export enum LkWorkflowType {
  Other = 0,
  CreateAccount = 1,
}

export type LkId = string | number;
