/** Who somebody is. One's own profile is also the form that changes it. */
import type { ReactNode } from "react";
import type { Id } from "../../core/api/records";
import { App } from "../../core/config/App";
import { navigationMgr } from "../../core/page/navigationMgr";
import { NavigationCancelError, type NavigationData } from "../../core/page/Page";
import { getKnownUser } from "../../core/people/userRecords";
import { authMgr } from "../../core/session/authMgr";
import { getHomeLink } from "../../core/session/homeLink";
import { FramedPage } from "../../navigation/frame/FramedPage";
import { plainName } from "../../ui-kit/people/userNames";
import { Profile } from "./Profile";

class ProfilePage extends FramedPage {
  protected override contentClassNames = "page-column";
  #managesToolbar = false;

  /**
   * The one instance is made when the module loads, so the menu listener is registered once and
   * stays for as long as the app runs.
   */
  constructor() {
    super("profile", "profile.title");
    if (App.isAndroid) authMgr.on("menuChanged", () => this.#makeRoomForHome());
  }

  /** The profile has stood in for a home page that the menu has now. Above that page it stays open. */
  #makeRoomForHome(): void {
    const navigation = navigationMgr();
    const home = getHomeLink();
    // Nothing happens if another page is in front, if a profile is still the home page, or if
    // there are unsaved changes that going home would lose.
    if (navigation?.page !== this || home.startsWith("/profile/") || this.hasChanged()) return;
    // Read before going home, so that the way back leads to the same person whatever the page's
    // data are by then.
    const userID = this.subjectOf(this.data);
    const showAgain = () => {
      // Taken off before goTo, or the navigation it starts could call it again.
      navigation.off("onNavigate", showAgain);
      navigation.goTo(`/profile/${userID}`);
    };
    // Registered before goTo, so that the event cannot be missed. The result is home first, then
    // this profile opened again above it.
    navigation.on("onNavigate", showAgain);
    navigation.goTo(home);
  }

  enableToolbarManaging(): void {
    this.#managesToolbar = true;
  }

  disableToolbarManaging(): void {
    this.#managesToolbar = false;
  }

  afterShow(): void {
    void this.#changeToolbar("show");
  }

  afterClose(): void {
    void this.#changeToolbar("hide");
  }

  /**
   * The toolbar's module is loaded on demand, and not at all from here while managing is off. The
   * flag is read before the import, so switching it off during loading does not stop a change
   * already under way.
   */
  async #changeToolbar(change: "show" | "hide"): Promise<void> {
    if (!this.#managesToolbar) return;
    const { toolbar } = await import("../../navigation/toolbar/Toolbar");
    toolbar[change]();
  }

  /** Somebody else's page has the person's name. */
  override get title(): string {
    // The user is looked up only for somebody else. One's own profile, or a person not yet known,
    // ends at the general title.
    const userID = this.subjectOf(this.data);
    const user = userID && userID !== authMgr.getUserId() ? getKnownUser(userID) : undefined;
    return plainName(user, "", { skipExternalID: true, skipFallback: true }) || super.title;
  }

  /**
   * A missing, empty or non-string ID means the signed-in user. Opening one's profile with or
   * without the ID therefore counts as the same subject in beforeShow.
   */
  protected override subjectOf({ userID }: NavigationData): Id | undefined {
    return typeof userID === "string" && userID ? userID : authMgr.getUserId();
  }

  /** Some tenants make one's own profile the home page. */
  protected override opensAsOverlay(data: NavigationData): boolean {
    const isHome = getHomeLink().startsWith("/profile/");
    return super.opensAsOverlay(isHome ? { ...data, asPage: true } : data);
  }

  /** Phones show the next person on the same page. */
  override async beforeShow(data: NavigationData): Promise<void> {
    // At this point this.data still belongs to the person on screen, while the argument belongs to
    // the next one.
    if (!App.isMobile || !this.hasChanged() || this.subjectOf(data) === this.subjectOf(this.data)) return;
    const isDiscarded = await new Promise<boolean>((resolve) => {
      void navigationMgr()?.confirmChangeDiscard(
        () => resolve(true),
        () => resolve(false),
      );
    });
    if (!isDiscarded) throw new NavigationCancelError();
  }

  protected render(): ReactNode {
    // The title depends on the user's record being known, so header and title are renewed once
    // Profile reports it.
    const showName = () => {
      this.refreshHeader();
      navigationMgr()?.updateTitle(this);
    };
    return <Profile userID={this.subjectOf(this.data)} onKnown={showName} />;
  }
}

export const profilePage = new ProfilePage();
