/** Background work that the phone's own code starts by name. */
type HeadlessTask = () => Promise<void>;

const tasks = new Map<string, HeadlessTask>();

/** A browser starts none; an installed app hands the tasks on to the phone. */
export function headlessTaskRegister(name: string, task: HeadlessTask): void {
  tasks.set(name, task);
}
