/** What the server says about signing in: the pages that it describes itself, and the documents to be accepted. */
import type { LegalConfig, LegalDocument, OnboardingConfig, OnboardingView } from "../api/records";
import type { Session } from "./Session";
import type { SessionEmitter } from "./SessionEvents";

export class SignInRules {
  #onboarding?: OnboardingConfig;
  #hasOnboarding = false;
  #legalConfig?: LegalConfig;

  constructor(
    events: SessionEmitter,
    private readonly session: Session,
  ) {
    events.on("sessionApplied", (applied) => {
      // An answer without onboarding pages keeps those that are held, so a later session does not
      // lose them.
      this.#onboarding = applied?.app?.onboarding ?? this.#onboarding;
      // A config set through updateBranchLegalConfig lasts until the next answer is applied; then
      // the one of the branch counts again.
      this.#legalConfig = undefined;
    });
  }

  hasOnboardingConfig(): boolean {
    // The flag alone is enough for true, so getOnboardingConfig can still answer undefined then.
    return this.#hasOnboarding || Boolean(this.#onboarding);
  }

  setHasOnboardingConfig(): void {
    this.#hasOnboarding = true;
  }

  getOnboardingConfig(): OnboardingConfig | undefined {
    return this.#onboarding;
  }

  getOnboardingView(id: string): OnboardingView | undefined {
    return this.#onboarding?.views.find((view) => view.id === id);
  }

  getBranchLegalConfig(): LegalConfig | undefined {
    return this.#legalConfig ?? this.session.getBranchConfig(true)?.legal;
  }

  getBranchLegalDocuments(): Record<string, LegalDocument> {
    const documents = this.getBranchLegalConfig()?.items ?? [];
    // Without a config the record is empty. Where two documents share a slug, the later one wins.
    return Object.fromEntries(documents.map((document) => [document.slug, document]));
  }

  updateBranchLegalConfig(config: LegalConfig): void {
    this.#legalConfig = config;
  }
}
