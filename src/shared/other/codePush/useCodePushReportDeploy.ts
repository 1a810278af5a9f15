/** Reports a newly installed script update. */
export function useCodePushReportDeploy(): void {}
