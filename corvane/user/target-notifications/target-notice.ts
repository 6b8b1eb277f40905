export enum NotificationType {
  news = 'news',
  banner = 'banner',
  modal = 'modal',
}

/** How many answers a poll takes. */
export enum QuestionType {
  single = '1',
  multiple = '2',
}

export interface NoticeButton {
  btnTitle: string;
  btnColor?: string;
  /** In px, like all sizes that the bank gives. */
  fontSize?: number;
  /** The colour behind the caption. */
  borderColor?: string;
  link?: string;
  /** A text that is shown at once. */
  localLink?: string;
}

/** What the bank shows to chosen companies on one page, in the looks that it has thought out for it. */
export interface TargetNoticeDto {
  id: string;
  type: `${NotificationType}`;
  rank?: number | string;
  title?: string;
  titleFontSize?: number;
  titleColor?: string;
  /** The pictures of the tile and of the notice itself, by their ids. */
  thumbnail?: string;
  image?: string;
  /** A web page that opens in place of the notice. */
  urlLink?: string;
  header?: string;
  headerFontSize?: number;
  headerColor?: string;
  body?: string;
  bodyFontSize?: number;
  bodyColor?: string;
  question?: string;
  questType?: `${QuestionType}`;
  /** None for a poll that is answered in the user's own words. */
  answers?: string[];
  email?: string;
  button?: NoticeButton;
}

export interface TargetNotice extends TargetNoticeDto {
  thumbnailBlob?: string;
  imageBlob?: string;
  /** The positions of the chosen answers, in the order of the choice. */
  selectedAnswers?: Set<number>;
}

export interface PollAnswerDto {
  /** The notice whose poll is answered. */
  id: string;
  question: string;
  answers: string;
  employeeName: string;
  mailTo: string;
}
