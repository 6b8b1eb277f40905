export interface GreetingRequestDto {
  /** The phone's time, in UTC. */
  dateTime: string;
}

export interface GreetingDto {
  greeting?: string;
}
