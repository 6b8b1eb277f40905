/** The severities of syslog; a lower number is more severe. */
export enum LogLevels {
  EMERGENCY,
  ALERT,
  CRITICAL,
  ERROR,
  WARN,
  NOTICE,
  INFO,
  DEBUG,
}
