import type { works as english } from '../en/works'

/** Creating and describing a work. */
export const works = {
  'workEditor.draftSavedOnly': '초안만 저장했어요. 검토 요청이나 공개는 하지 않았어요.',
  'workEditor.reviewRequestWithdrawn': '검토 요청을 취소했어요.',
  'workEditor.theLatestSavedVersionIs': '마지막으로 저장한 버전이 이미 공개돼 있어요.',
  'workEditor.saveDraft': '초안 저장',
  'workEditor.saveDraftAndPreview': '초안 저장 후 미리보기',
  'workEditor.preview': '미리보기',
  'workEditor.opensInANewTab': '새 탭에서 열려요',
  'workEditor.youAreHere': '현재 위치',
  'workEditor.viewTheLiveVersion': '공개된 버전 보기',
  'workEditor.works': '작품',
  'workEditor.uploadedBreakdown': '영상 {videos}개 · 이미지 {images}개',

  'editorTabs.workSections': '작품 메뉴',

  'editorMetadata.wideCoverSet': '가로 커버 있음',
  'editorMetadata.noWideCover': '가로 커버 없음',
  'editorMetadata.loadPreview': '미리보기 불러오기',
  'editorMetadata.testTheRange': '구간 재생해 보기',
  'editorMetadata.upload': '업로드',
  'editorMetadata.uploadAWideCover': '가로 커버 올리기',
  'editorMetadata.portraitImage': '세로 이미지',
  'editorMetadata.useThePosterInstead': '포스터로 대신하기',

  'editorItems.restored': '되돌렸어요.',
  'editorItems.viewersRentItWithCoins': '시청자가 코인으로 대여해요. 가격은 아래에서 정해 주세요.',
  'editorItems.withTheWork': '작품과 함께',
  'editorItems.order': '순서',
  'editorItems.platform': '플랫폼',
  'editorItems.saveTheVideoDraftBefore': '영상 초안을 저장한 뒤 자막을 추가해 주세요.',
  'editorItems.viewersRentItWithCoins2': '시청자가 코인으로 대여해요. 가격은 아래에서 정해 주세요.',
  'editorItems.video': '영상',
  'editorItems.noVideoYetItIs':
    '아직 영상이 없어요. 비공개 상태라 검토는 요청할 수 있어요. 공개하기 전에 영상을 추가해 주세요.',
  'editorItems.noVideoYetAddOne':
    '아직 영상이 없어요. 검토를 요청하기 전에 영상을 추가하거나 비공개로 바꿔 주세요.',
  'editorItems.relatedEpisode': '관련 에피소드',
  'editorItems.placeBetweenEpisodes': '에피소드 사이에 넣기',
  'editorItems.paidVideoLocked':
    '공개된 유료 에피소드라 영상을 바꿀 수 없어요. 대여한 시청자는 같은 영상을 계속 봐요.',
  'editorItems.paidPublicationNoticeTitle': '유료 에피소드를 공개하기 전에',
  'editorItems.paidLockNotice':
    '유료로 공개하면 이 에피소드를 삭제하거나 영상을 바꿀 수 없어요. 한국에서 유료로 제공하는 영상은 영상물등급위원회에서 등급을 받은 내용과 같아야 하고, 시청자가 대여한 영상은 그대로 유지돼요.',
  'editorItems.paidDraftVideoLocked':
    '유료 에피소드의 영상은 바꿀 수 없어요. 바꾸려면 먼저 ‘유료 에피소드’를 꺼 주세요.',
  'editorItems.paidVideoAdminReplace':
    '슈퍼 관리자 모드에서는 이 유료 에피소드의 영상을 바꿀 수 있어요. 대여하거나 소장한 시청자도 새 영상을 보게 돼요. 영상물등급위원회에서 등급을 받은 것과 내용이 같은 영상만 사용해 주세요.',
  'editorItems.viewersOwnItWithCoins':
    '시청자가 코인으로 구매해 기간 제한 없이 소장해요. 가격은 아래에서 정해 주세요.',
  'editorItems.paidVideoLockedOwned':
    '공개된 유료 에피소드라 영상을 바꿀 수 없어요. 소장한 시청자는 같은 영상을 계속 봐요.',
  'editorItems.paidLockNoticeOwned':
    '유료로 공개하면 이 에피소드를 삭제하거나 영상을 바꿀 수 없어요. 한국에서 유료로 제공하는 영상은 영상물등급위원회에서 등급을 받은 내용과 같아야 하고, 시청자가 소장한 영상은 그대로 유지돼요.',

  'itemEditorParts.useNoThumbnail': '썸네일 사용 안 함',
  'itemEditorParts.noImageToChooseYet': '아직 고를 수 있는 이미지가 없어요',
  'itemEditorParts.videoPreview': '영상 미리보기',
  'itemEditorParts.copyViewerLink': '시청 링크 복사',
  'itemEditorParts.copied': '복사했어요',
  'itemEditorParts.copy': '복사',

  'workInfoForm.preparingThePoster': '포스터를 준비하고 있어요…',
  'workInfoForm.a23PortraitImage': '2:3 세로 이미지 · 1000×1500 이상 · JPEG·PNG',
  'workInfoForm.aShortIntroductionViewersSee':
    '시청자에게 보이는 짧은 소개예요. 카드에는 첫 문장이 한 줄로 보여요.',
  'workInfoForm.oneGenreThen3To':
    '장르 1개와 키워드 3~10개를 골라 주세요. ‘관계·분위기’ 키워드가 1개 이상 있어야 해요. 먼저 보여 줄 키워드는 3개까지 별표로 표시할 수 있어요.',

  'workFacts.copyWorkLink': '작품 링크 복사',
  'workFacts.openPublishing': '공개 탭 열기',

  'newWorkPage.works': '작품',
  'newWorkPage.aTitleIsEnoughTo':
    '제목만 있어도 시작할 수 있어요. 포스터, 줄거리, 키워드는 지금 넣어도 되고 공개하기 전에 넣어도 돼요.',
  'newWorkPage.a23PortraitImage': '2:3 세로 이미지 · 1000×1500 이상 · JPEG·PNG',
  'newWorkPage.aShortIntroductionViewersSee':
    '시청자에게 보이는 짧은 소개예요. 카드에는 첫 문장이 한 줄로 보여요.',
  'newWorkPage.oneGenreThen3To':
    '장르 1개와 키워드 3~10개를 골라 주세요. ‘관계·분위기’ 키워드가 1개 이상 있어야 해요. 먼저 보여 줄 키워드는 3개까지 별표로 표시할 수 있어요.',
  'newWorkPage.createWork': '작품 만들기',
  'newWorkPage.posterFailed':
    '작품은 만들었지만 포스터를 추가하지 못했어요. 작품 편집에서 다시 추가해 주세요.',
  'newWorkPage.openEditor': '작품 편집 열기',

  'firstWork.title': '첫 작품 올리기',
  'firstWork.steps': '업로드 단계',
  'firstWork.step_info': '작품 정보',
  'firstWork.step_rating': '등급·키워드',
  'firstWork.ratingTitle': '등급과 키워드를 골라 주세요',
  'firstWork.step_video': '첫 영상',
  'firstWork.errTitle': '제목을 입력해 주세요.',
  'firstWork.errSynopsis': '줄거리를 입력해 주세요.',
  'firstWork.errRating': '관람 등급을 골라 주세요.',
  'firstWork.errKeywords': '키워드를 {count}개 더 골라 주세요.',
  'firstWork.errRelation': '‘관계·분위기’ 키워드를 1개 이상 골라 주세요.',
  'firstWork.errFile': '영상 파일을 골라 주세요.',
  'firstWork.errCaption': '영상 문구를 입력해 주세요.',
  'firstWork.errEpTitle': '에피소드 제목을 입력해 주세요.',
  'firstWork.imageType': 'JPEG나 PNG 이미지를 골라 주세요.',
  'firstWork.posterUpload': '포스터 올리기',
  'firstWork.wideUpload': '가로 커버 올리기',
  'firstWork.posterRatio': '세로 2:3',
  'firstWork.wideRatio': '가로 16:9 · 홈 배너',
  'firstWork.preview': '미리보기',
  'firstWork.previewHeading': '시청자에게 이렇게 보여요',
  'firstWork.previewKinds': '미리 볼 카드',
  'firstWork.poster': '포스터',
  'firstWork.wide': '가로 커버',
  'firstWork.titlePlaceholderCard': '작품 제목',
  'firstWork.leadPlaceholder': '줄거리의 첫 문장이 여기에 보여요.',
  'firstWork.keyword': '키워드',
  'firstWork.uploading': '업로드 중…',
  'firstWork.uploadingPercent': '업로드 중 {percent}%',
  'firstWork.doneTitle': '검토를 요청했어요',
  'firstWork.doneBody': '검토 과정은 공개되지 않아요. 결과는 이 작품의 공개 탭에서 볼 수 있어요.',
  'firstWork.doneNext': '이제 이렇게 진행돼요',
  'firstWork.doneWork': '작품 보기',
  'firstWork.afterPublish': '시청자에게 공개되는 시점',
  'firstWork.afterPublishDesc':
    '공개로 둔 에피소드는 검토가 승인되는 즉시 시청자에게 보여요. 비공개로 두려면 공개 일정에서 ‘비공개’를 골라 주세요. 승인된 뒤에는 목록의 스위치로 바로 켜고 끌 수 있어요.',
  'firstWork.afterSwitch': '공개 스위치',
  'firstWork.afterPending': '검토 대기 중',
  'firstWork.afterWhere': '작품의 콘텐츠 탭에 있어요.',
  'firstWork.afterPublishButton': '콘텐츠 탭으로 가기',
  'firstWork.infoTitle': '어떤 작품인가요?',
  'firstWork.infoDesc': '카드와 작품 페이지에서 시청자에게 보여요.',
  'firstWork.fieldTitle': '제목',
  'firstWork.fieldTitlePlaceholder': '영상에 나오는 제목 그대로',
  'firstWork.fieldSynopsis': '줄거리',
  'firstWork.fieldSynopsisPlaceholder': '어떤 이야기인가요?',
  'firstWork.ratingLabel': '관람 등급',
  'firstWork.ratingAdult': '성인 전용 작품은 검토를 요청하기 전에 크리에이터 본인의 성인 인증이 필요해요.',
  'firstWork.ratingHelp':
    '작품에서 가장 수위가 높은 장면을 기준으로 골라 주세요. 애매하면 더 높은 등급이 안전해요.',
  'firstWork.ratingDesc': '시청자가 볼 작품을 고르고 내 작품을 찾는 데 도움이 돼요.',
  'firstWork.keywordsLabel': '키워드',
  'firstWork.keywordsHint':
    '키워드를 {min}~{max}개 골라 주세요. ‘관계·분위기’ 키워드가 {relation}개 이상 있어야 해요.',
  'firstWork.videoTitle': '첫 영상 올리기',
  'firstWork.videoDescEmpty': '영상 파일을 하나 골라 주세요. 업로드가 끝나면 검토를 요청할 수 있어요.',
  'firstWork.videoDrop': '영상 파일을 여기로 끌어 놓으세요',
  'firstWork.videoChoose': '영상 선택',
  'firstWork.videoFormats': 'MP4나 MOV 파일을 올릴 수 있어요.',
  'firstWork.videoDescUploading': '영상이 올라가는 동안 정보를 입력해 주세요.',
  'firstWork.kindLabel': '영상 종류',
  'firstWork.specialKindLabel': '스페셜 종류',
  'firstWork.kindHelpEpisode': '1화로 올라가요. 시청자는 1~3화를 무료로 봐요.',
  'firstWork.kindHelpTrailer':
    '1화 앞, 맨 위에 놓이고 에피소드 수에는 들어가지 않아요. 홈 배너에서도 재생돼요. (16:9, 15~30초 권장)',
  'firstWork.kindHelpSpecial': '에피소드 > 스페셜에 올라가요. 시청자는 무료로 봐요.',
  'firstWork.kindHelpClip': 'Shorts에 올라가요. 시청자는 여기서 이 작품의 에피소드로 넘어갈 수 있어요.',
  'firstWork.fieldCaption': '영상 문구',
  'firstWork.fieldEpTitle': '에피소드 제목',
  'firstWork.fieldOtherTitle': '영상 제목',
  'firstWork.fieldCaptionPlaceholder': 'Shorts 위에 보일 한 줄',
  'firstWork.fieldEpTitlePlaceholder': '예: 우리가 만난 날',
  'firstWork.fieldEpDesc': '에피소드 소개',
  'firstWork.fieldOtherDesc': '영상 소개',
  'firstWork.fieldEpDescPlaceholder': '이번 화에서는 무슨 일이 일어나나요?',
  'firstWork.videoReady': '영상이 준비됐어요.',
  'firstWork.fileName': '파일 이름',
  'firstWork.posterChange': '포스터 변경',
  'firstWork.wideChange': '가로 커버 변경',
  'firstWork.progressDone': '첫 영상을 올렸어요',
  'firstWork.progressUploading': '첫 영상을 올리고 있어요',
  'firstWork.progressPercent': '첫 영상 업로드 중 {percent}%',
  'firstWork.back': '뒤로',
  'firstWork.saving': '저장 중…',
  'firstWork.sending': '검토 요청 중…',
  'firstWork.waitUpload': '업로드가 끝나면 검토를 요청할 수 있어요.',
  'firstWork.submit': '검토 요청',
  'firstWork.next': '다음',

  'titleLock.openHint': '검토가 승인되면 제목을 바꿀 수 없어요. 영상에 나오는 제목 그대로 적어 주세요.',
  'titleLock.lockedHint':
    '검토를 통과한 제목이라 바꿀 수 없어요. 영상물등급위원회 신청서와 영상 속 제목이 같아야 해요.',
  'titleLock.noticeHead': '검토를 통과한 작품은 제목을 바꿀 수 없어요',
  'titleLock.noticeBody':
    '영상물등급위원회 신청서, 영상 속 제목, VORDA의 제목이 모두 같아야 해서 검토를 통과한 작품은 제목이 그대로 유지돼요. 그 전까지는 바꿀 수 있어요.',
  'titleLock.noticeDismiss': '확인',

  'contentRating.label': '관람 등급',
  'contentRating.help': '검토를 요청하기 전에 등급을 골라 주세요.',
  'contentRating.all': '전체 관람가',
  'contentRating.12': '12세 이상 관람가',
  'contentRating.15': '15세 이상 관람가',
  'contentRating.adult': '청소년 관람불가 (19)',
  'contentRating.notRated': '등급 미정',
  'contentRating.adultLabel': '청소년 관람불가',

  'creatorVerification.required': '성인 전용으로 설정하려면 성인 인증을 해 주세요.',
  'creatorVerification.detail': '인증하기 전에는 성인 전용으로 저장할 수 없어요.',
  'creatorVerification.checking': '성인 인증 여부를 확인하고 있어요',
  'creatorVerification.checkFailed': '성인 인증 여부를 확인하지 못했어요',
  'creatorVerification.verify': '성인 인증하기',
  'creatorVerification.pending': '저장하기 전에 성인 인증을 하거나 다른 등급을 골라 주세요.',
  'creatorVerification.blurLabel': '인증하지 않은 시청자에게 썸네일 흐리게 표시',
  'creatorVerification.blurHelp': '포스터나 커버에 선정적인 이미지가 있으면 켜 주세요.',
  'creatorVerification.blurLocked': '성인 인증을 하면 사용할 수 있어요.',
  'creatorVerification.releaseHelp':
    '성인 전용 콘텐츠는 필요한 연령 확인과 안내가 갖춰진 뒤 공개할 수 있어요. 그 전까지는 초안으로 저장할 수 있어요.',
  'creatorVerification.previewTitle': '인증하지 않은 시청자에게는 이렇게 보여요',
  'creatorVerification.previewPoster': '인증하지 않은 시청자에게 보이는 포스터',
  'creatorVerification.legacyRating': '이 작품에는 지금의 등급 기준이 생기기 전에 저장한 등급이 남아 있어요.',
  'creatorVerification.restrictionLabel': '관람 연령',
  'creatorVerification.inherit': '작품 등급과 동일',
  'creatorVerification.adultsOnly': '성인 전용',
  'creatorVerification.general': '성인 제한 없음',
  'creatorVerification.shortsInherit':
    'Shorts는 연결된 에피소드나 스페셜의 등급을 따라요. 연결된 영상이 없으면 작품 등급을 따라요.',
  'creatorVerification.previewGeneralTitle': '시청자에게는 이렇게 보여요',

  'keywordPicker.featuredKeywords': '대표 키워드',

  'keywordPreview.placeholder': '고른 키워드가 여기에 보여요.',
  'keywordPreview.where':
    '키워드는 작품 페이지에 5개까지, 홈 카드에는 앞의 2개(굵은 글씨)가 보여요. 별표한 키워드가 먼저 나와요.',

  'localizationFields.previewSelectedLanguageTextThen':
    '미리보기 문구는 항목마다 선택 언어, 영어, 원문 순으로 표시해요. 직접 쓴 번역이 자동 번역보다 우선하고, 비워 둔 칸에는 자동 번역이 보여요. 자동 공개 설정일 때만 자동 문구가 보이며, 검토 후보는 적용해야 보여요. 미등록 이미지는 기본 이미지를 사용해요. 기존 저장·공개 버튼을 사용해 주세요.',
  'localizationFields.saveAndRefreshSourceChanges':
    '원문 변경을 저장하고 새로고침하면 최신 자동 번역을 볼 수 있어요.',
  'localizationFields.automaticTextTranslation': '자동 문구 번역',
  'localizationFields.translationReadyToReview': '번역 검토 가능',
  'localizationFields.translationFailedYourEditsAre': '번역 실패. 수정 내용은 유지돼요.',
  'localizationFields.preparingTranslation': '번역 준비 중…',
  'localizationFields.applyTranslation': '번역 적용',

  'metadataSourceLanguageField.originalTextLanguage': '원문 언어',
  'metadataSourceLanguageField.theLanguageYouWriteTitles':
    '제목과 소개를 쓰는 언어예요. 화면 언어나 영상의 음성 언어가 아니에요.',

  'leaveGuard.title': '저장하지 않고 나갈까요?',
  'leaveGuard.body': '저장하지 않은 변경사항은 사라져요.',
  'leaveGuard.go': '나가기',

  'workRegion.title': '한국에서는 볼 수 없는 작품이에요',
  'workRegion.signedOut': '이미 대여하거나 소장한 에피소드가 있으면 로그인해서 볼 수 있어요.',
  'workRegion.noneOwned': '이 작품에서 대여하거나 소장한 에피소드가 없어요.',
  'workRegion.ownedBody': '대여하거나 소장한 에피소드는 계속 볼 수 있어요.',
  'workRegion.ownedSection': '내 에피소드',
} as const satisfies Record<keyof typeof english, string>
